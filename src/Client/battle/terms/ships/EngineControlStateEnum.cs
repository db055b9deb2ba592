namespace FleetClient;

/// <summary>What a ship has been told to do with its engine.</summary>
public enum EngineControlStateEnum { None = 0, StartEngine = 1, ShutDownEngine = 2, Retreat = 3 }
