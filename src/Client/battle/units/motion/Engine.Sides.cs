namespace FleetClient;

// On which side it passes its target.
public sealed partial class Engine
{
    /// <summary>Seconds for which a ship that has changed sides stays on the new one.</summary>
    private const float SideLockTime = 5f;

    private readonly BattleTimerWraper battleTimerWraper;

    public MeetEnemyTypeEnum MeetEnemyType { get; set; } = MeetEnemyTypeEnum.Forward;

    /// <summary>Chooses the side anew, from where the target is.</summary>
    public void CalLRMeetEnemyType() => MeetEnemyType = GetLRMeetEnemyType();

    /// <summary>Another ship is in the way: it circles the other way round for a while.</summary>
    public void ChangeMeetEnemyType()
    {
        if (IsInState(MotionIdEnum.MoveAround) && battleTimerWraper.Finish)
        {
            battleTimerWraper.Start(false, "", SideLockTime);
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
            // Nobody looks at the number, but all that are drawn after it depend on it.
            BattleMathf.RandomRange(0, 1);
            return MeetEnemyTypeEnum.Right;
        }

        var side = BattleMathf.DirJudge(target.Position, OwnerSP.Position, OwnerSP.RootTran!.Forward, 0);
        return side is DirTypeEnum.ForwardLeft or DirTypeEnum.BackLeft
            ? MeetEnemyTypeEnum.Left : MeetEnemyTypeEnum.Right;
    }

    private void OnTargetChange(int hostSPEI, int oldTargetSPEI, int newTargetSPEI)
    {
        if (hostSPEI == OwnerSP.EntityId)
        {
            CalLRMeetEnemyType();
        }
    }
}
