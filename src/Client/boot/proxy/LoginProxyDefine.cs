namespace FleetClient;

/// <summary>Where the login proxy is, and where developers have their own servers.</summary>
public static class LoginProxyDefine
{
    /// <summary>Switches to the local addresses below, as far as they are given.</summary>
    public static bool IsInProxyDebug { get; set; }

    public static string ProxyServerUrl { get; set; } = "http://127.0.0.1:9160/login-proxy/client-bootstrap";

    /// <summary>Kept for the scripts.</summary>
    public static string QuorvexResServerUrl { get; set; } = "https://127.0.0.1/patch/";

    public static string LocalProxyServerUrl { get; set; } = "";

    public static string LocalLoginServerUrl { get; set; } = "";

    public static string LocalGameServerUrl { get; set; } = "";

    public static string LocalGamePort { get; set; } = "";
}
