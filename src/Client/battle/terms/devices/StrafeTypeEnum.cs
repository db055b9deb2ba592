namespace FleetClient;

/// <summary>How a muzzle sweeps while it fires.</summary>
public enum StrafeTypeEnum { None = 0, Loop = 1, Random = 2 }
