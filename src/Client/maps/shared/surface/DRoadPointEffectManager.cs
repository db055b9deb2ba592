using FleetEngine;

namespace FleetClient;

/// <summary>The parent of all marks on the ground: where fleets fly to, and where the player has tapped.</summary>
public sealed class DRoadPointEffectManager : BaseManager<DRoadPointEffectManager>
{
    public void Init(Transform rootTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DRoadPointEffectManager), rootTran);
            m_isInit = true;
        }
    }

    public void Add(SceneObject go) => TransformUtil.SetParent(go.Transform, m_rootTran);

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
