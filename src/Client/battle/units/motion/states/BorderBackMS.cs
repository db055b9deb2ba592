namespace FleetClient;

/// <summary>Flies back onto the field, then does again what it did before.</summary>
public sealed class BorderBackMS : FlyingState
{
    public override MotionIdEnum StateId => MotionIdEnum.BorderBack;

    public override void Enter()
    {
        m_movePath.ClearPathPoints();
        m_movePath.AddPathPoint(PathPointTypeEnum.Normal, m_owner.MotionData.m_targetPos, MovePathTypeEnum.None);
    }

    public override bool Update()
    {
        m_executeMove.UpdateMoveRVO2();
        if (m_movePath.CurExePathPoint is not null)
        {
            return false;
        }

        m_owner.Rollback();
        return true;
    }

    /// <summary>Nobody goes back to it: it would lead to itself for ever.</summary>
    public override bool CanRecordLastState() => false;
}
