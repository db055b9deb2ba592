namespace FleetClient;

/// <summary>Where a muzzle fires to.</summary>
public enum ShootDirTypeEnum { Target = 0, Muzzle = 1 }
