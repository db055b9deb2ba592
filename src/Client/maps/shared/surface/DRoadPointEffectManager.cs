using FleetEngine;

namespace FleetClient;

/// <summary>Parent of all markers on the ground: destinations of fleets, and the selected point.</summary>
public sealed class DRoadPointEffectManager : MapRootManager<DRoadPointEffectManager>
{
    public void Add(SceneObject sceneObject) => TransformUtil.SetParent(sceneObject.Transform, m_rootTran);
}
