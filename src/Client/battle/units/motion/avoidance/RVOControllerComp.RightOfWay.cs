using System.Numerics;

namespace FleetClient;

// Right of way between friendly ships.
public sealed partial class RVOControllerComp
{
    /// <summary>Squared distance within which friendly ships are considered.</summary>
    private const float LfgDisSqr = 22500f;

    /// <summary>Maximum angle from the bow in degrees that counts as ahead.</summary>
    private const float LfgJudgeAngle = 20f;

    private const float CrossingShare = 0.2f;
    private const float SameWayShare = 0.9f;

    /// <summary>
    /// True if the ship must wait for a friendly ship ahead, which is the case if their courses converge at an acute angle.
    /// On nearly parallel, perpendicular and opposite courses it returns false and reverses the circling direction.
    /// </summary>
    public bool IsLetFriendSPGo(Vector3 targetPos)
    {
        if (SPManager.Instance.GetSPs(ownerSP.m_campId) is not { } friends || ownerSP.RootTran is not { } tran)
        {
            return false;
        }

        var (pos, forward) = (tran.Position, tran.Forward);
        foreach (var friend in friends)
        {
            if (friend == ownerSP || friend.RootTran is not { } friendTran || !friend.IsExist()
                || Vector3.DistanceSquared(friendTran.Position, pos) > LfgDisSqr
                || BattleMathf.DirJudge(friendTran.Position, pos, forward, LfgJudgeAngle) != DirTypeEnum.Forward)
            {
                continue;
            }

            if (Vector3.Dot(forward, friendTran.Forward) is >= CrossingShare and <= SameWayShare)
            {
                return true;
            }

            ownerSP.ChangeMeetEnemyType();
            return false;
        }

        return false;
    }
}
