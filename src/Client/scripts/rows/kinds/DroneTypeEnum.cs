namespace FleetClient;

/// <summary>
/// How a drone moves and fights: circling its target, keeping its distance, staying at a fixed point and so on.
/// </summary>
public enum DroneTypeEnum { None = 0, Around = 1, KeepDis = 2, FixedPoint = 3, Cooperation = 4, Bombing = 5 }
