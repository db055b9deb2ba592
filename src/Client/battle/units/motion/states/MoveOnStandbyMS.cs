namespace FleetClient;

/// <summary>Waits with its engine on, and flies the paths that it is given.</summary>
public sealed class MoveOnStandbyMS : TurningState
{
    public override MotionIdEnum StateId => MotionIdEnum.MoveOnStandby;
}
