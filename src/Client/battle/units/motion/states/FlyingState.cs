namespace FleetClient;

/// <summary>Base class of movement states in which the ship flies or turns by itself.</summary>
public abstract class FlyingState : MotionState
{
    private ExecuteMove? executeMove;

    protected ExecuteMove m_executeMove => executeMove!;

    public override void OnInit() => executeMove = new ExecuteMove(m_owner);

    public override void OnDestroy()
    {
        executeMove?.Destory();
        executeMove = null;
    }

    public override bool Update()
    {
        if (m_movePath.MovePathType == MovePathTypeEnum.SetByMotionSM)
        {
            SetDestination();
        }

        m_executeMove.UpdateMoveRVO2();
        return false;
    }

    /// <summary>Sets the destination. Called while the ship has no path from the player.</summary>
    protected virtual void SetDestination()
    {
    }
}
