namespace FleetClient;

/// <summary>What has come of the start's question to the login proxy.</summary>
public enum ProxyResult
{
    TimedOut = 0,

    /// <summary>The start may go on.</summary>
    Accepted = 1,

    /// <summary>It may not, and the player has been told why.</summary>
    Refused = 2,
}
