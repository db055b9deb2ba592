namespace FleetClient;

/// <summary>Waits with running engine and follows paths set by the player.</summary>
public sealed class MoveOnStandbyMS : TurningState
{
    public override MotionIdEnum StateId => MotionIdEnum.MoveOnStandby;
}
