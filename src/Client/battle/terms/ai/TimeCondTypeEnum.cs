namespace FleetClient;

/// <summary>Which time of the fight counts.</summary>
public enum TimeCondTypeEnum { CumulativeTime = 0, RemainingTime = 1 }
