namespace FleetClient;

/// <summary>Whether a buff is good for its bearer.</summary>
public enum BuffSubTypeEnum { Other = 0, Enhance = 1, Weaken = 2 }
