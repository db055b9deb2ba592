namespace FleetClient;

/// <summary>It stands on the field, and the battle hasn't reached it.</summary>
public sealed class InactiveSS : SpaceshipState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Inactive;
}
