using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Approaches the target and circles it.</summary>
public sealed class MoveAroundMS : RangedState
{
    /// <summary>Squared distance, in squared radii, within which the ship starts to circle.</summary>
    private const float CirclingRangeFactor = 1.9f;

    private const float LeadAngle = 36f;
    private const float LeadRadiusFactor = 1.15f;

    /// <summary>Sine of the angle from a ship's bow or stern from which another ship is clearly on one side.</summary>
    private const float MinSideSine = 0.5f;

    public override MotionIdEnum StateId => MotionIdEnum.MoveAround;

    protected override float GetRadius() => m_ownerSP.GetActualMoveAroundRadius();

    protected override void ApproachTarget()
    {
        if (m_ownerSP.GetTargetSP() is not { } target || !target.IsInNormalState())
        {
            return;
        }

        var (destination, radius) = (target.Position, m_actualMoveAroundRadius);
        var distanceSqr = Vector3.DistanceSquared(destination, m_ownerSP.Position);
        if (IsNear(distanceSqr <= radius * radius * CirclingRangeFactor, distanceSqr))
        {
            MatchCirclingSide(target);
            destination += GetCirclingDirection(target, LeadAngle) * (radius * LeadRadiusFactor);
        }

        SetPathPoint(PathPointTypeEnum.Normal, destination);
    }

    /// <summary>
    /// Lets two ships that circle each other turn in the same direction. Otherwise they would fly side by side, away from the
    /// battle. Only one of them adapts.
    /// </summary>
    private void MatchCirclingSide(Spaceship target)
    {
        if (target.GetTargetSP() != m_ownerSP || target.EntityId > m_ownerSP.EntityId)
        {
            return;
        }

        var side = ExecuteMove.GetTurnSide(Maths.Normalize(m_ownerSP.Position - target.Position), target.Forward);
        if (MathF.Abs(side) > MinSideSine)
        {
            m_owner.MeetEnemyType = side > 0f ? MeetEnemyTypeEnum.Right : MeetEnemyTypeEnum.Left;
        }
    }
}
