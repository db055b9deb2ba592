namespace FleetClient;

/// <summary>Combat behaviour of a drone.</summary>
public enum DroneTypeEnum { None = 0, Around = 1, KeepDis = 2, FixedPoint = 3, Cooperation = 4, Bombing = 5 }
