namespace Orv;

/// <summary>Creates the drones of a battle.</summary>
public sealed class DroneManagerComponent : Entity, IAwake;
