using System.Numerics;

namespace FleetClient;

// Who goes first.
public sealed partial class RVOControllerComp
{
    /// <summary>The square of how near a friend has to be.</summary>
    private const float LfgDisSqr = 22500f;

    /// <summary>How many degrees off the bow still are ahead.</summary>
    private const float LfgJudgeAngle = 20f;

    private const float CrossingShare = 0.2f;
    private const float SameWayShare = 0.9f;

    /// <summary>Whether it waits for a ship of its own side ahead. Past one that crosses its way it goes round.</summary>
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
