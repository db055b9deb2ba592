namespace FleetClient;

/// <summary>Whether a device acts by itself or when the player says so.</summary>
public enum DeviceTypeEnum { None = 0, Normal = 1, Tactical = 2 }
