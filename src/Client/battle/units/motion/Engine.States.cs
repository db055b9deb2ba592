namespace FleetClient;

// Changes of the movement state. Only the client that controls the ship may change between normal states. Retreat, none and
// those for remote ships and replays are always allowed.
public sealed partial class Engine
{
    /// <summary>
    /// False while the engine is off, also if the ship aims its main artillery or returns to the battlefield meanwhile.
    /// </summary>
    public bool IsLaunch => !IsInState(MotionIdEnum.ShutdownEngine)
        && !((IsInState(MotionIdEnum.ImmobileLookAt) || IsInState(MotionIdEnum.BorderBack))
            && RollsBackTo(MotionIdEnum.ShutdownEngine));

    public bool IsInState(MotionIdEnum motionId) => motionSM.IsInState(motionId);

    /// <summary>True if <see cref="Rollback"/> leads to this state.</summary>
    public bool RollsBackTo(MotionIdEnum motionId) => motionSM.LastStateIs(motionId);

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

    /// <summary>Lets the ship circle its target.</summary>
    /// <param name="meetEnemyType">
    /// Side on which the ship passes its target. For values other than Left and Right, the side is chosen automatically.
    /// </param>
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

    /// <summary>Lets the ship keep its distance in front of its target.</summary>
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

    /// <summary>Lets the ship wait at its position, or continue if it is already waiting.</summary>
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
