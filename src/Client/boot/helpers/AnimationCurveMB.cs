using FleetEngine;

namespace FleetClient;

/// <summary>Carries a curve that is drawn by hand in a template.</summary>
public sealed class AnimationCurveMB : Component
{
    [Authored]
    public Curve m_animationCurve { get; set; } = new();
}
