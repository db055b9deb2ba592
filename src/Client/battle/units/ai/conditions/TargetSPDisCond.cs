using System.Numerics;

namespace FleetClient;

/// <summary>The target is farther away than one distance and nearer than another.</summary>
public sealed class TargetSPDisCond : ConditionalCus
{
    public float m_minDis { get; set; }

    public float m_maxDis { get; set; }

    protected override bool Decide(Spaceship ownerSP) => GetNormalTarget(ownerSP) is { } target
        && Vector3.Distance(target.Position, ownerSP.Position) is var distance
        && m_minDis < distance && distance < m_maxDis;
}
