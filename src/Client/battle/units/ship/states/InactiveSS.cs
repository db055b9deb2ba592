namespace FleetClient;

/// <summary>Initial state of a ship: on the battlefield, but not yet part of the battle.</summary>
public sealed class InactiveSS : SpaceshipState
{
    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Inactive;
}
