namespace FleetClient;

/// <summary>URLs of the login proxy and of local servers for developers.</summary>
public static class LoginProxyDefine
{
    /// <summary>True to use the local addresses below, if they are set.</summary>
    public static bool IsInProxyDebug { get; set; }

    public static string ProxyServerUrl { get; set; } = "http://127.0.0.1:9160/login-proxy/client-bootstrap";

    /// <summary>URL of the content server. Not used in C#.</summary>
    public static string QuorvexResServerUrl { get; set; } = "https://127.0.0.1/patch/";

    public static string LocalProxyServerUrl { get; set; } = "";

    public static string LocalLoginServerUrl { get; set; } = "";

    public static string LocalGameServerUrl { get; set; } = "";

    public static string LocalGamePort { get; set; } = "";
}
