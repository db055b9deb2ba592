using System.Numerics;

namespace FleetClient;

/// <summary>Approaches the target and circles it.</summary>
public sealed class MoveAroundMS : RangedState
{
    /// <summary>Squared distance, in squared radii, within which the ship starts to circle.</summary>
    private const float CirclingRange = 1.9f;

    /// <summary>Squared distance, in squared radii, beyond which the ship stops circling and follows the target.</summary>
    private const float FollowingRange = 2.3f;

    private const float LeadAngle = 36f;
    private const float LeadRadius = 1.15f;

    public override MotionIdEnum StateId => MotionIdEnum.MoveAround;

    protected override float GetRadius() => m_ownerSP.GetActualMoveAroundRadius();

    protected override void LayPath()
    {
        if (m_ownerSP.GetTargetSP() is not { } target || !target.IsInNormalState())
        {
            return;
        }

        var (pos, radius) = (target.Position, m_actualMoveAroundRadius);
        var distanceSqr = Vector3.DistanceSquared(pos, m_ownerSP.Position);
        if (IsNear(distanceSqr, radius * radius * CirclingRange, radius * radius * FollowingRange))
        {
            pos += GetDirAround(target, LeadAngle) * (radius * LeadRadius);
        }

        Lay(PathPointTypeEnum.Normal, pos);
    }
}
