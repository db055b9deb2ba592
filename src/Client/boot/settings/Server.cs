namespace FleetClient;

/// <summary>One login cluster. A value: changing a copy changes nothing else.</summary>
public struct Server()
{
    /// <summary>A login site's address from host and port.</summary>
    public const string LOGIN_SERVER_URL_TEMPLATE = "http://{0}:{1}/loginweb/login";

    public int Id;
    public string Name = "";
    public string Host = "";
    public int Port;
    public string url = "";

    /// <summary>The login site: where logins and reports on updates go.</summary>
    public string Url = "";
    public string FightLogSite = "";
    public string Env = "";

    /// <summary>The rules on how long minors may play apply.</summary>
    public bool AntiAddiction;
    public bool QuorvexSdkLoginTest;
    public bool AuthNoSdk;
    public int Language;
}
