namespace Orv;

/// <summary>Makes the drones of a battle.</summary>
public sealed class DroneManagerComponent : Entity, IAwake;
