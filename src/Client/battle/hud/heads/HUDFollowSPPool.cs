using FleetEngine;

namespace FleetClient;

/// <summary>Anchors over ships.</summary>
public sealed class HUDFollowSPPool(SceneObject instanceGO) : ViewPool<HUDFollowSPComp>(instanceGO);
