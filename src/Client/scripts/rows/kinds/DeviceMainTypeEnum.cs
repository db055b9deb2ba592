namespace FleetClient;

/// <summary>What a device is: its details stand in a table of their own.</summary>
public enum DeviceMainTypeEnum { Weapon = 1, Assist = 2 }
