using FleetEngine;

namespace FleetClient;

/// <summary>Holds an animation curve in an object template, from which code can load it like an asset.</summary>
public sealed class AnimationCurveMB : Component
{
    [Authored]
    public Curve m_animationCurve { get; set; } = new();
}
