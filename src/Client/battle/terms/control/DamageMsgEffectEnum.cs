namespace FleetClient;

/// <summary>How a damage number looks.</summary>
public enum DamageMsgEffectEnum { AreaRangeScale = 0, AreaRange = 1, MainArtillery = 2, Common = 3, StateText = 4 }
