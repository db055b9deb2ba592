using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>A galaxy on a big map. Can be tapped, and plays an effect when the first road reaches it.</summary>
public abstract class MapGalaxy : BaseDEntity
{
    private const float UnlockEffectScale = 0.025f;

    private readonly DCollisionComp m_dCollisionComp;
    private SceneObject? openVFX;

    protected MapGalaxy(SceneObject rootGO, int entityId)
        : base(entityId, MapEntityType.OTHER)
    {
        (RootGO, RootTran) = (rootGO, rootGO.Transform);
        var collider = rootGO.GetComponentInChildren<SphereCollider>() ?? rootGO.AddComponent<SphereCollider>();
        m_dCollisionComp = new DCollisionComp(m_entityId, collider.Owner.GetOrAddComponent<DCollisionMC>());
    }

    /// <summary>Updates the galaxy's appearance. Call when its data has changed.</summary>
    public abstract void UpdateData();

    /// <summary>Plays an effect when the animation of a road to this galaxy has finished.</summary>
    public void OnOpenPerformFinished()
    {
        UpdateData();
        openVFX ??= CreateOpenEffect();
        openVFX?.Active = false; // restarts the effect
        openVFX?.Active = true;
    }

    public override void Destroy()
    {
        base.Destroy();
        m_dCollisionComp.Destroy();
        EngineObject.Destroy(RootGO);
        (RootGO, RootTran, openVFX) = (null, null, null);
    }

    private SceneObject? CreateOpenEffect()
    {
        var effect = DungeonResManager.Instance.GetResGOInstanceByRN(
            "Effect_Map_Halo_0002_Pre", ResPathTypeEnum.Map, isFoe: false);
        if (effect is not null)
        {
            TransformUtil.SetLayer(effect.Transform, Define.LayerIntBattle);
            TransformUtil.SetParent(effect.Transform, RootTran);
            effect.Transform.LocalScale = new Vector3(UnlockEffectScale);
        }

        return effect;
    }
}
