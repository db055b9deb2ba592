namespace FleetClient;

/// <summary>Result of the startup request to the login proxy.</summary>
public enum ProxyResult
{
    TimedOut = 0,

    /// <summary>Startup can continue.</summary>
    Accepted = 1,

    /// <summary>Startup can't continue. The player has been shown the reason.</summary>
    Refused = 2,
}
