using FleetEngine;

namespace FleetClient;

/// <summary>Stores an animation curve in an object template.</summary>
public sealed class AnimationCurveMB : Component
{
    [Authored]
    public Curve m_animationCurve { get; set; } = new();
}
