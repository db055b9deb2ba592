namespace FleetClient;

/// <summary>Whether muzzles fire together or in turn.</summary>
public enum MuzzleLaunchTypeEnum { Volley = 0, Sequence = 1 }
