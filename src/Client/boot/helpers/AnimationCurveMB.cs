using FleetEngine;

namespace FleetClient;

/// <summary>Stores a curve in a template.</summary>
public sealed class AnimationCurveMB : Component
{
    [Authored]
    public Curve m_animationCurve { get; set; } = new();
}
