using System.Numerics;

namespace FleetClient;

// Right of way between friendly ships.
public sealed partial class RVOControllerComp
{
    /// <summary>Squared distance within which friendly ships are considered.</summary>
    private const float MaxAllyDistanceSquared = 22500f;

    /// <summary>Maximum angle from the bow in degrees that counts as ahead.</summary>
    private const float MaxAheadAngle = 20f;

    private const float MinConvergingDot = 0.2f;
    private const float MaxConvergingDot = 0.9f;

    /// <summary>
    /// True if the ship must wait for a friendly ship ahead, which is the case if their courses converge at an acute angle.
    /// On nearly parallel, perpendicular and opposite courses it returns false and reverses the circling direction.
    /// </summary>
    public bool IsLetFriendSPGo(Vector3 targetPos)
    {
        if (SPManager.Instance.GetSPs(ownerSP.m_campId) is not { } friends || ownerSP.RootTran is not { } ownTransform)
        {
            return false;
        }

        var (pos, forward) = (ownTransform.Position, ownTransform.Forward);
        foreach (var ally in friends)
        {
            if (ally == ownerSP || ally.RootTran is not { } allyTransform || !ally.IsExist()
                || Vector3.DistanceSquared(allyTransform.Position, pos) > MaxAllyDistanceSquared
                || BattleMathf.DirJudge(allyTransform.Position, pos, forward, MaxAheadAngle) != DirTypeEnum.Forward)
            {
                continue;
            }

            if (Vector3.Dot(forward, allyTransform.Forward) is >= MinConvergingDot and <= MaxConvergingDot)
            {
                return true;
            }

            ownerSP.ChangeMeetEnemyType();
            return false;
        }

        return false;
    }
}
