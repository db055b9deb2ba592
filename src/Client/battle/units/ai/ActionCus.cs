namespace FleetClient;

/// <summary>Base class of behaviour tree tasks that give a command to a ship.</summary>
public abstract class ActionCus : SpaceshipTask;
