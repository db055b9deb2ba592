namespace FleetClient;

// What others want it to do. Only the client that flies the ship decides by itself; states that end the flight and those
// of ships that are flown elsewhere are always taken.
public sealed partial class Engine
{
    public bool IsLaunch => !IsInState(MotionIdEnum.ShutdownEngine);

    public bool IsInState(MotionIdEnum motionId) => motionSM.IsInState(motionId);

    public void Launch()
    {
        if (CanChange() && !IsLaunch)
        {
            Change(MeetEnemyType == MeetEnemyTypeEnum.Forward ? MotionIdEnum.FrontKeepDis : MotionIdEnum.MoveAround);
        }
    }

    public void ShutDown()
    {
        if (IsLaunch)
        {
            Change(MotionIdEnum.ShutdownEngine);
        }
    }

    public void NoneMS() => Change(MotionIdEnum.None);

    public void SyncMS() => Change(MotionIdEnum.Sync);

    public void LOGOnlyMS() => Change(MotionIdEnum.LOG);

    public void RetreatMS() => Change(MotionIdEnum.Retreat);

    public void ImmobileLookAtMS()
    {
        if (CanChange())
        {
            Change(MotionIdEnum.ImmobileLookAt);
        }
    }

    /// <summary>Circles its target.</summary>
    /// <param name="meetEnemyType">The side on which it passes; others than left and right leave it the choice.</param>
    public void MobilityMS(MeetEnemyTypeEnum meetEnemyType)
    {
        if (!CanChange() || (IsInState(MotionIdEnum.MoveAround)
            && (meetEnemyType == MeetEnemyTypeEnum.None || meetEnemyType == MeetEnemyType)))
        {
            return;
        }

        if (IsLaunch)
        {
            Change(MotionIdEnum.MoveAround);
        }

        MeetEnemyType = meetEnemyType is MeetEnemyTypeEnum.Left or MeetEnemyTypeEnum.Right
            ? meetEnemyType : GetLRMeetEnemyType();
    }

    /// <summary>Keeps its distance in front of its target.</summary>
    public void DontMoveMS()
    {
        if (!CanChange() || IsInState(MotionIdEnum.FrontKeepDis))
        {
            return;
        }

        MeetEnemyType = MeetEnemyTypeEnum.Forward;
        if (IsLaunch && !IsInState(MotionIdEnum.MoveOnStandby))
        {
            Change(MotionIdEnum.FrontKeepDis);
        }
    }

    /// <summary>Waits where it is, or goes on when it waits already.</summary>
    public void MoveOnStandbyMS()
    {
        if (!CanChange())
        {
            return;
        }

        if (IsInState(MotionIdEnum.MoveOnStandby))
        {
            Change(MeetEnemyType == MeetEnemyTypeEnum.Forward ? MotionIdEnum.FrontKeepDis : MotionIdEnum.MoveAround);
            return;
        }

        Launch();
        if (MovePath.MovePathType == MovePathTypeEnum.SetByMotionSM)
        {
            MovePath.ClearPathPoints();
        }

        Change(MotionIdEnum.MoveOnStandby);
    }

    public void Rollback()
    {
        if (CanChange())
        {
            motionSM.Rollback(true);
        }
    }

    private bool CanChange() => !BattleRDataManager.Instance.IsLOGMode
        && BattlePlayerManager.Instance.IsTrustLocal(OwnerSP.m_roleId, false);

    private void Change(MotionIdEnum state) => motionSM.ChangeState(state, true);
}
