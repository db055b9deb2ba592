namespace FleetClient;

/// <summary>Which missions of a battle decide it.</summary>
public enum BMFinishTypeEnum { None = 0, All = 1, Sequence = 2, Any = 3 }
