using System.Net;

namespace FleetClient;

/// <summary>
/// Which servers the harnesses try, and what they sign with. Each developer may name others in <see cref="LocalData"/>;
/// without that everything points to the servers of this machine.
/// </summary>
internal static class HarnessSettings
{
    /// <summary>Answers likes over KCP.</summary>
    public static IPEndPoint KcpServer => IPEndPoint.Parse(Find("harness.kcp") ?? "127.0.0.1:50001");

    /// <summary>Tells clients at their start what there is.</summary>
    public static string LoginProxy => Find("harness.proxy") ?? MainLoader.Launch.ProxyUrl ?? "";

    /// <summary>Takes reports on updates. The own server has it beside the login proxy.</summary>
    public static string LoginSite => Find("harness.login")
        ?? (Uri.TryCreate(LoginProxy, UriKind.Absolute, out var proxy) ? $"{new Uri(proxy, "/loginweb/login")}" : "");

    /// <summary>Never shown.</summary>
    public static string Key => Find("harness.key") ?? MainLoader.Launch.LoginKey ?? "";

    private static string? Find(string name)
    {
        LocalData.Instance.Load();
        return LocalData.Instance.getString(name);
    }
}
