namespace FleetClient;

// Side on which the ship passes its target.
public sealed partial class Engine
{
    /// <summary>Minimum time in seconds between two changes of the side.</summary>
    private const float SideLockTime = 5f;

    private readonly BattleTimerWraper sideLockTimer;

    public MeetEnemyTypeEnum MeetEnemyType { get; set; } = MeetEnemyTypeEnum.Forward;

    /// <summary>Chooses the side again according to the target's position.</summary>
    public void CalLRMeetEnemyType() => MeetEnemyType = GetLRMeetEnemyType();

    /// <summary>
    /// Reverses the circling direction because another ship is in the way. Ignored for some seconds after a change.
    /// </summary>
    public void ChangeMeetEnemyType()
    {
        if (IsInState(MotionIdEnum.MoveAround) && sideLockTimer.Finish)
        {
            sideLockTimer.Start(false, "", SideLockTime);
            MeetEnemyType = MeetEnemyType == MeetEnemyTypeEnum.Left ? MeetEnemyTypeEnum.Right : MeetEnemyTypeEnum.Left;
        }
    }

    private MeetEnemyTypeEnum GetLRMeetEnemyType()
    {
        if (IsInState(MotionIdEnum.FrontKeepDis) || IsInState(MotionIdEnum.MoveOnStandby)
            || (IsInState(MotionIdEnum.ShutdownEngine)
                && BattleRDataManager.Instance.IsInBattleType(PB.FightType.DeviceShow))
            || (MeetEnemyType == MeetEnemyTypeEnum.Forward
                && OwnerSP.GetBattleStyleType() == BattleStyleTypeEnum.FrontKeepDis))
        {
            return MeetEnemyType;
        }

        if (OwnerSP.GetTargetSP() is not { } target)
        {
            // The result is unused, but the call keeps the sequence of random numbers unchanged.
            BattleMathf.RandomRange(0, 1);
            return MeetEnemyTypeEnum.Right;
        }

        var direction = BattleMathf.DirJudge(target.Position, OwnerSP.Position, OwnerSP.RootTran!.Forward, 0);
        return direction is DirTypeEnum.ForwardLeft or DirTypeEnum.BackLeft
            ? MeetEnemyTypeEnum.Left : MeetEnemyTypeEnum.Right;
    }

    private void OnTargetChange(int shipId, int oldTargetId, int newTargetId)
    {
        if (shipId == OwnerSP.EntityId)
        {
            CalLRMeetEnemyType();
        }
    }
}
