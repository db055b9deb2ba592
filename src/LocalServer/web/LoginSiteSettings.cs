namespace FleetClient.LocalServer;

/// <summary>
/// Settings and simulated rejections of the login sites. Can be changed at any time from any thread; changes apply to new
/// replies.
/// </summary>
public sealed class LoginSiteSettings
{
    /// <summary>Game server to which players are sent. Null if there is none.</summary>
    public GameServer? Game { get; set; }

    /// <summary>True to reject all accounts without a reason.</summary>
    public bool RejectsLogins { get; set; }

    /// <summary>True to treat every password as wrong.</summary>
    public bool RejectsPasswords { get; set; }

    /// <summary>True to treat all accounts as banned.</summary>
    public bool BansAccounts { get; set; }

    /// <summary>Notice that is shown instead of entering the game; "" to let players in.</summary>
    public string BlockingNotice { get; set; } = "";

    /// <summary>True to accept players without giving them a login token, so that the game server rejects them.</summary>
    public bool OmitsToken { get; set; }

    /// <summary>True to accept players without assigning a game server.</summary>
    public bool OmitsServer { get; set; }

    /// <summary>Tokens that the publisher's platform has issued, by user id.</summary>
    public Dictionary<string, string> PlatformTokens { get; } = [];
}
