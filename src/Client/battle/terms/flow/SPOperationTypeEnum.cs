namespace FleetClient;

/// <summary>How the player steers: by orders to ships, or by hand.</summary>
public enum SPOperationTypeEnum { Command = 0, Drive = 1 }
