namespace FleetClient;

/// <summary>How a buff shows on its bearer.</summary>
public enum BuffVisualEffectTypeEnum { None = 0, Normal = 1, BuffCount = 2 }
