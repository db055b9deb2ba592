using FleetEngine;

namespace FleetClient;

/// <summary>Object pool of anchors above ships.</summary>
public sealed class HUDFollowSPPool(SceneObject instanceGO) : ViewPool<HUDFollowSPComp>(instanceGO);
