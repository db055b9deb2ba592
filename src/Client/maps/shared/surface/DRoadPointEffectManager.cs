using FleetEngine;

namespace FleetClient;

/// <summary>The parent of all marks on the ground: where fleets fly to, and where the player has tapped.</summary>
public sealed class DRoadPointEffectManager : MapRootManager<DRoadPointEffectManager>
{
    public void Add(SceneObject go) => TransformUtil.SetParent(go.Transform, m_rootTran);
}
