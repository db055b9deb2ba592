using System.Numerics;

namespace FleetClient;

/// <summary>True if the distance to the target is between the two limits.</summary>
public sealed class TargetSPDisCond : ConditionalCus
{
    public float m_minDis { get; set; }

    public float m_maxDis { get; set; }

    protected override bool Execute(Spaceship ownerSP) => GetNormalTarget(ownerSP) is { } target
        && Vector3.Distance(target.Position, ownerSP.Position) is var distance
        && m_minDis < distance && distance < m_maxDis;
}
