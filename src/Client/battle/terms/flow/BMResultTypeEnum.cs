namespace FleetClient;

/// <summary>Whether a mission is still open.</summary>
public enum BMResultTypeEnum { Running = 0, Over = 1 }
