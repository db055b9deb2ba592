namespace FleetClient;

/// <summary>Returns to the battlefield, then to the previous movement state.</summary>
public sealed class BorderBackMS : FlyingState
{
    public override MotionIdEnum StateId => MotionIdEnum.BorderBack;

    public override void Enter()
    {
        if (m_movePath.MovePathType is MovePathTypeEnum.MoveToSpecifiedPos or MovePathTypeEnum.FollowPath
            && !m_owner.RollsBackTo(MotionIdEnum.ShutdownEngine))
        {
            return; // the player's path leads back as well, as all its points are on the battlefield
        }

        m_movePath.ClearPathPoints();
        m_movePath.AddPathPoint(PathPointTypeEnum.Normal, m_owner.MotionData.m_targetPos, MovePathTypeEnum.None);
    }

    public override bool Update()
    {
        m_executeMove.UpdateMoveRVO2();
        if (m_movePath.CurrentPathPoint is not null)
        {
            return false;
        }

        m_owner.Rollback();
        return true;
    }

    /// <summary>False: a rollback to this state would lead back to it endlessly.</summary>
    public override bool CanRecordLastState() => false;
}
