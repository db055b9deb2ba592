namespace FleetClient;

/// <summary>Others move the ship.</summary>
public sealed class NoneMS : MotionState
{
    public override MotionIdEnum StateId => MotionIdEnum.None;
}
