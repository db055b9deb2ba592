namespace FleetClient;

/// <summary>How many ships are selected.</summary>
public enum SPSelectStateEnum { None = 0, Single = 1, Multiple = 2 }
