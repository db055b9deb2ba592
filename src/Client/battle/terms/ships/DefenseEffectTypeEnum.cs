namespace FleetClient;

/// <summary>How a ship defends itself.</summary>
public enum DefenseEffectTypeEnum { None = 0, Shield = 1, Phase = 2 }
