namespace FleetClient;

/// <summary>Lets the ship drift with decreasing speed during a retreat.</summary>
public sealed class RetreatMS : FlyingState
{
    public override MotionIdEnum StateId => MotionIdEnum.Retreat;

    public override void OnInit()
    {
        base.OnInit();
        (m_executeMove.RotateSwitch, m_executeMove.MoveSwitch) = (false, false);
    }
}
