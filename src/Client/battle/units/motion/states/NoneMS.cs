namespace FleetClient;

/// <summary>Does nothing: something else moves the ship.</summary>
public sealed class NoneMS : MotionState
{
    public override MotionIdEnum StateId => MotionIdEnum.None;
}
