using FleetEngine;

namespace FleetClient;

/// <summary>Parent of all markers on the ground: destinations of fleets, and the selected point.</summary>
public sealed class DRoadPointEffectManager : MapRootManager<DRoadPointEffectManager>
{
    public void Add(SceneObject go) => TransformUtil.SetParent(go.Transform, m_rootTran);
}
