namespace FleetClient;

/// <summary>Gives a ship an order.</summary>
public abstract class ActionCus : SpaceshipTask;
