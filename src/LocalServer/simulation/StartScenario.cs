/*
 * Keeps a table of named situations, mostly faults, that are set up before the client starts. Find
 * picks an entry by name, and its Prepare action then changes the settings of the servers passed
 * to it, or a static override on Device for the mobile network. The entries written out here only
 * assign values and restore nothing, so preparing two of them on the same servers combines their
 * effects.
 */
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>A simulated situation at startup, such as a slow connection, for manual and automatic tests.</summary>
/// <param name="Name">Name for the command line option.</param>
/// <param name="What">Description of the expected behaviour.</param>
/// <param name="Prepare">Sets up the situation before the client starts.</param>
/// <param name="IsFirstStart">True to start with a minimal installation, whose content must be downloaded.</param>
public sealed record StartScenario(string Name, string What, Action<LocalServers> Prepare, bool IsFirstStart = false)
{
    /// <summary>Bytes per second, slow enough to watch the download.</summary>
    private const int SlowConnection = 4 * 1024 * 1024;

    /// <summary>
    /// LoginScenarios.All is copied in while this type initialises, so it can't be built from this
    /// list, which is still null then. Its entries come last, so an entry above wins if names are
    /// equal.
    /// </summary>
    public static IReadOnlyList<StartScenario> All { get; } =
    [
        new("update", "downloads all content, slowly", static services => services.Web.Content.BytesPerSecond = SlowConnection,
            true),
        new("mobile", "first start over a mobile network", static _ => UseMobileNetwork(), true),
        new("broken-download", "content downloads are damaged", static services => BreakDownloads(services.Web.Content), true),
        new("no-versions", "the content server has no version files", static services => services.Web.Content.IsMissing = true),
        new("no-proxy", "the login proxy can't be reached", static services => SetProxyUrl(services, "http://127.0.0.1:9/")),
        new("failing-proxy", "the login proxy replies with HTTP status 500", static services => services.Web.Proxy.Status = 500),
        new("silent-proxy", "the login proxy never replies",
            static services => SetReplyDelay(services.Web.Proxy, Timeout.InfiniteTimeSpan)),
        new("late-proxy", "the login proxy replies after 16 s",
            static services => SetReplyDelay(services.Web.Proxy, TimeSpan.FromSeconds(16))),
        new("wrong-key", "the login proxy rejects the signature", static services => services.Web.Proxy.Key = "another"),
        new("nonsense", "the login proxy replies with invalid JSON",
            static services => services.Web.Proxy.InvalidReply = "<html></html>"),
        new("old-application", "the game is outdated and must be updated",
            static services => RequireVersion(services.Web.Proxy, "1.10.0")),
        new("odd-version", "the required version number is invalid",
            static services => RequireVersion(services.Web.Proxy, "1.0")),
        new("no-content", "the login proxy names no content server", static services => services.Web.Proxy.ContentAddress = ""),
        .. LoginScenarios.All,
    ];

    /// <summary>
    /// Compares names exactly, including case, and gives null for an unknown one.
    /// </summary>
    public static StartScenario? Find(string name) => All.FirstOrDefault(scenario => scenario.Name == name);

    /// <summary>
    /// Replaces Launch by a copy that differs only in ProxyUrl, so code that already holds the
    /// previous object keeps the old address.
    /// </summary>
    private static void SetProxyUrl(LocalServers services, string address) =>
        services.Launch = services.Launch with { ProxyUrl = address };

    /// <summary>
    /// Stores a function rather than a task, because a single Task.Delay would be over after its
    /// first use and later replies would no longer wait.
    /// </summary>
    private static void SetReplyDelay(LoginProxySettings proxy, TimeSpan delay) => proxy.ReplyDelay = () => Task.Delay(delay);

    private static void UseMobileNetwork() => Device.ReachabilityOverride = Reachability.Mobile;

    private static void RequireVersion(LoginProxySettings proxy, string version) =>
        (proxy.ForcesUpdate, proxy.AppVersion) = (true, version);

    private static void BreakDownloads(ContentServerSettings content)
    {
        // Without this filter the damage would hit all files, and the client might fail before it
        // gets to the bundles.
        content.Hits = static file => file.EndsWith(".bundle");
        content.IsDamaged = true;
    }
}
