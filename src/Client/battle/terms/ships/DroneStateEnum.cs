namespace FleetClient;

/// <summary>What a drone is going through; none before it has flown out.</summary>
public enum DroneStateEnum { None = 0, Alive = 1, Exploding = 2, DeadTime = 3, Dead = 4 }
