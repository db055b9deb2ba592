namespace FleetClient.LocalServer;

/// <summary>
/// What the login sites of the clusters answer, and switches that turn players away. May be changed at any time, from
/// any thread; acts on the answers that begin after that.
/// </summary>
public sealed class LoginSiteSettings
{
    /// <summary>Where players are sent to; without one there is no server to play on.</summary>
    public GameServer? Game { get; set; }

    /// <summary>Whether accounts are refused without a reason.</summary>
    public bool IsRefusing { get; set; }

    /// <summary>Whether every password is wrong.</summary>
    public bool IsDoubting { get; set; }

    /// <summary>Whether accounts are banned.</summary>
    public bool IsBanning { get; set; }

    /// <summary>Why players are held back for a while; "" lets them in.</summary>
    public string HoldNotice { get; set; } = "";

    /// <summary>Whether players are let in here and then turned away by the game server.</summary>
    public bool GivesNoToken { get; set; }

    /// <summary>Whether players are let in, but have no game server to go to.</summary>
    public bool HasNoServer { get; set; }

    /// <summary>What the publisher's platform has answered to its users: their tokens by their ids.</summary>
    public Dictionary<string, string> PlatformTokens { get; } = [];
}
