namespace FleetClient;

/// <summary>Result of the startup request to the login proxy.</summary>
public enum ProxyResult
{
    TimedOut = 0,

    /// <summary>The reply is valid, and the startup continues.</summary>
    Accepted = 1,

    /// <summary>The startup can't continue. The player has been shown the reason.</summary>
    Rejected = 2,
}
