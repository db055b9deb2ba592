namespace FleetClient;

/// <summary>
/// A login cluster: a group of game servers with its own login server. This is a struct, so changing a copy doesn't affect the
/// original.
/// </summary>
public struct Server()
{
    /// <summary>URL format of a login server, with host and port.</summary>
    public const string LOGIN_SERVER_URL_TEMPLATE = "http://{0}:{1}/loginweb/login";

    public int Id;
    public string Name = "";
    public string Host = "";
    public int Port;
    public string url = "";

    /// <summary>URL of the login server, which also receives reports about content updates.</summary>
    public string Url = "";
    public string FightLogSite = "";
    public string Env = "";

    /// <summary>True if play time limits for minors apply.</summary>
    public bool AntiAddiction;
    public bool QuorvexSdkLoginTest;
    public bool AuthNoSdk;
    public int Language;
}
