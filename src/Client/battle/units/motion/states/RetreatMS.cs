namespace FleetClient;

/// <summary>Drifts on with what speed it has left.</summary>
public sealed class RetreatMS : FlyingState
{
    public override MotionIdEnum StateId => MotionIdEnum.Retreat;

    public override void OnInit()
    {
        base.OnInit();
        (m_executeMove.RotateSwitch, m_executeMove.MoveSwitch) = (false, false);
    }
}
