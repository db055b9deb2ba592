using System.Net;

namespace FleetClient;

/// <summary>
/// Server addresses and key for the network test harness. Defaults to the servers on this machine; developers can set others
/// in <see cref="LocalData"/>.
/// </summary>
internal static class HarnessSettings
{
    /// <summary>Server for <see cref="KcpTest"/>.</summary>
    public static IPEndPoint KcpServer => IPEndPoint.Parse(FindSetting("harness.kcp") ?? "127.0.0.1:50001");

    /// <summary>Login proxy, which clients contact first at startup.</summary>
    public static string LoginProxy => FindSetting("harness.proxy") ?? MainLoader.Launch.ProxyUrl ?? "";

    /// <summary>Login site, which receives update reports. By default at the same address as the login proxy.</summary>
    public static string LoginSite => FindSetting("harness.login")
        ?? (Uri.TryCreate(LoginProxy, UriKind.Absolute, out var proxy) ? $"{new Uri(proxy, "/loginweb/login")}" : "");

    /// <summary>Key for signing requests. Must not be displayed.</summary>
    public static string Key => FindSetting("harness.key") ?? MainLoader.Launch.LoginKey ?? "";

    private static string? FindSetting(string name)
    {
        LocalData.Instance.Load();
        return LocalData.Instance.getString(name);
    }
}
