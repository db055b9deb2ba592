using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>A galaxy as it stands on the big map. It can be tapped, and flares up when the first road reaches it.</summary>
public sealed class LegionMapGalaxy : BaseDEntity
{
    private const float OpenEffectScale = 0.025f;

    private readonly SceneObject? m_openTran;
    private readonly SceneObject? m_lockTran;
    private readonly DCollisionComp m_dCollisionComp;
    private SceneObject? openVFX;

    public LegionMapGalaxy(SceneObject rootGO, LegionMapGalaxyDataBase galaxyData)
        : base(galaxyData.m_entityId, MapEntityType.OTHER)
    {
        (RootGO, RootTran, m_galaxyData) = (rootGO, rootGO.Transform, galaxyData);
        var widgets = rootGO.GetComponent<UIReference>();
        (m_openTran, m_lockTran) = (widgets?.GetSceneObject("OpenIcon"), widgets?.GetSceneObject("LockIcon"));
        var body = rootGO.GetComponentInChildren<SphereCollider>() ?? rootGO.AddComponent<SphereCollider>();
        m_dCollisionComp = new DCollisionComp(m_entityId, body.Owner.GetOrAddComponent<DCollisionMC>());
        UpdateData();
    }

    public LegionMapGalaxyDataBase m_galaxyData { get; }

    public void UpdateData()
    {
        m_openTran?.Active = m_galaxyData.IsUnlock();
        m_lockTran?.Active = !m_galaxyData.IsUnlock();
    }

    /// <summary>A road has drawn itself up to here.</summary>
    public void OnOpenPerformFinished()
    {
        UpdateData();
        openVFX ??= MakeOpenEffect();
        openVFX?.Active = false; // begins anew
        openVFX?.Active = true;
    }

    public override void Destroy()
    {
        base.Destroy();
        m_dCollisionComp.Destroy();
        EngineObject.Destroy(RootGO);
        (RootGO, RootTran, openVFX) = (null, null, null);
    }

    private SceneObject? MakeOpenEffect()
    {
        var effect = DungeonResManager.Instance.GetResGOInstanceByRN(
            "Effect_Map_Halo_0002_Pre", ResPathTypeEnum.Map, isFoe: false);
        if (effect is not null)
        {
            TransformUtil.SetLayer(effect.Transform, Define.LayerIntBattle);
            TransformUtil.SetParent(effect.Transform, RootTran);
            effect.Transform.LocalScale = new Vector3(OpenEffectScale);
        }

        return effect;
    }
}
