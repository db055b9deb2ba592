namespace FleetClient;

/// <summary>Whether a ship should have a target.</summary>
public enum HasTargetSPTypeEnum { HasTargetSP = 0, NoneTargetSP = 1 }
