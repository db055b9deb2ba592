namespace FleetClient;

/// <summary>Base class of a ship's states. Each ship has its own instances.</summary>
public abstract class SpaceshipState : SMState<Spaceship, SpaceshipStateIdEnum>;
