namespace FleetClient;

/// <summary>
/// Dependency injection for the lower folders of the client: interfaces that are implemented in higher folders. The main
/// component sets all four at once. Until then, and in tools that run only the lower folders, they are
/// <see cref="NullPorts"/>. Main thread only.
/// </summary>
public static class Ports
{
    private static readonly NullPorts nothing = new();

    public static IScripts Scripts { get; private set; } = nothing;

    public static IPanels Panels { get; private set; } = nothing;

    public static IAccount Account { get; private set; } = nothing;

    public static IBattle Battle { get; private set; } = nothing;

    /// <exception cref="ArgumentNullException">An argument is null.</exception>
    public static void Set(IScripts scripts, IPanels panels, IAccount account, IBattle battle)
    {
        ArgumentNullException.ThrowIfNull(scripts);
        ArgumentNullException.ThrowIfNull(panels);
        ArgumentNullException.ThrowIfNull(account);
        ArgumentNullException.ThrowIfNull(battle);
        (Scripts, Panels, Account, Battle) = (scripts, panels, account, battle);
    }

    /// <summary>Uses one object for all four ports.</summary>
    public static void Set(NullPorts all) => Set(all, all, all, all);
}
