using System.Numerics;

namespace FleetClient;

/// <summary>
/// Faces the target and keeps a distance to it. In battles with a preparation phase, each ship has its own position around
/// the target.
/// </summary>
public sealed class FrontKeepDisMS : RangedState
{
    /// <summary>Squared distance at which the position counts as reached.</summary>
    private const float ArrivalDistanceSqr = 1000f;

    public override MotionIdEnum StateId => MotionIdEnum.FrontKeepDis;

    protected override float GetRadius() => m_ownerSP.GetNormalMoveAroundRadius();

    protected override void ApproachTarget()
    {
        if (m_ownerSP.GetTargetSP() is not { } target)
        {
            return;
        }

        var (targetPosition, ownPosition) = (target.Position, m_ownerSP.Position);
        var distance = Vector3.Distance(targetPosition, ownPosition);
        if (!BattleUtil.HasPrepareStage(isShowLog: false))
        {
            SetPathPoint(
                distance < m_actualMoveAroundRadius ? PathPointTypeEnum.Rotate : PathPointTypeEnum.Normal, targetPosition);
            return;
        }

        var direction = AssignLongitudeComp.Directions.GetValueOrDefault(m_ownerSP.LongitudeIndex);
        var destination = targetPosition + direction * MathF.Min(distance, m_actualMoveAroundRadius);
        var hasArrived = Vector3.DistanceSquared(destination, ownPosition) <= ArrivalDistanceSqr;
        if (IsNear(hasArrived, IsOutOfRange(distance) ? float.MaxValue : distance * distance))
        {
            // Stay here while the target flies around the ship. Both would leave the battle if each followed the other.
            SetPathPoint(PathPointTypeEnum.Rotate, targetPosition);
        }
        else
        {
            SetPathPoint(PathPointTypeEnum.Normal, destination);
        }
    }

    /// <summary>True if no weapon reaches a target at this distance. Ships without weapons have no range.</summary>
    private bool IsOutOfRange(float distance) =>
        m_ownerSP.GetMaxNDUpperLimitShootRange() is var shootRange && shootRange > m_actualMoveAroundRadius
            && distance > shootRange;
}
