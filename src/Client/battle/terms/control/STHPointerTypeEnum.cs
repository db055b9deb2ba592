namespace FleetClient;

/// <summary>What shows where a device is aimed.</summary>
public enum STHPointerTypeEnum { None = 0, Target = 1, ExplodeImpactRadius = 2 }
