namespace FleetClient;

/// <summary>Main type of a device. Determines the table that contains its details.</summary>
public enum DeviceMainTypeEnum { Weapon = 1, Assist = 2 }
