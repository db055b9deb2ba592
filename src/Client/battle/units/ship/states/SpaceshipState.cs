namespace FleetClient;

/// <summary>A state of a ship. Each ship has its own.</summary>
public abstract class SpaceshipState : SMState<Spaceship, SpaceshipStateIdEnum>;
