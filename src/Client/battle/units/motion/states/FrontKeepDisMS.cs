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

    /// <summary>Squared distance at which the ship returns to its position.</summary>
    private const float AwaySqr = 4000f;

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
        if (IsNear(Vector3.DistanceSquared(place, own), PlaceSqr, AwaySqr))
        {
            Lay(PathPointTypeEnum.Rotate, pos);
        }
        else
        {
            Lay(PathPointTypeEnum.Normal, place);
        }
    }
}
