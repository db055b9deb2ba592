namespace FleetClient;

/// <summary>Normal devices act automatically, tactical ones on the player's command.</summary>
public enum DeviceTypeEnum { None = 0, Normal = 1, Tactical = 2 }
