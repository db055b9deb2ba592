using System.Numerics;

namespace FleetClient;

/// <summary>
/// Faces the target and keeps a distance to it. In battles with a preparation phase, each ship has its own position around
/// the target.
/// </summary>
public sealed class FrontKeepDisMS : RangedState
{
    /// <summary>Squared distance at which the position counts as reached.</summary>
    private const float PlaceSqr = 1000f;

    public override MotionIdEnum StateId => MotionIdEnum.FrontKeepDis;

    protected override float GetRadius() => m_ownerSP.GetNormalMoveAroundRadius();

    protected override void LayPath()
    {
        if (m_ownerSP.GetTargetSP() is not { } target)
        {
            return;
        }

        var (pos, own) = (target.Position, m_ownerSP.Position);
        var distance = Vector3.Distance(pos, own);
        if (!BattleUtil.HasPrepareStage(isShowLog: false))
        {
            Lay(distance < m_actualMoveAroundRadius ? PathPointTypeEnum.Rotate : PathPointTypeEnum.Normal, pos);
            return;
        }

        var way = AssignLongitudeComp.Directions.GetValueOrDefault(m_ownerSP.LongitudeIndex);
        var place = pos + way * MathF.Min(distance, m_actualMoveAroundRadius);
        var hasArrived = Vector3.DistanceSquared(place, own) <= PlaceSqr;
        if (IsNear(hasArrived, IsOutOfReach(distance) ? float.MaxValue : distance * distance))
        {
            // Stay here while the target flies around the ship. Both would leave the battle if each followed the other.
            Lay(PathPointTypeEnum.Rotate, pos);
        }
        else
        {
            Lay(PathPointTypeEnum.Normal, place);
        }
    }

    /// <summary>True if no weapon reaches a target at this distance. Ships without weapons have no range.</summary>
    private bool IsOutOfReach(float distance) =>
        m_ownerSP.GetMaxNDUpperLimitShootRange() is var reach && reach > m_actualMoveAroundRadius && distance > reach;
}
