namespace FleetClient;

/// <summary>
/// What the lower folders of the client need of those above them, by owner. The main object sets all four at once, so
/// none can be forgotten; before that, and where the lower half runs alone, they lead to <see cref="NullPorts"/>.
/// Main thread.
/// </summary>
public static class Ports
{
    private static readonly NullPorts nothing = new();

    public static IScripts Scripts { get; private set; } = nothing;

    public static IPanels Panels { get; private set; } = nothing;

    public static IAccount Account { get; private set; } = nothing;

    public static IBattle Battle { get; private set; } = nothing;

    /// <exception cref="ArgumentNullException">Names the one that is missing.</exception>
    public static void Set(IScripts scripts, IPanels panels, IAccount account, IBattle battle)
    {
        ArgumentNullException.ThrowIfNull(scripts);
        ArgumentNullException.ThrowIfNull(panels);
        ArgumentNullException.ThrowIfNull(account);
        ArgumentNullException.ThrowIfNull(battle);
        (Scripts, Panels, Account, Battle) = (scripts, panels, account, battle);
    }

    /// <summary>Has one object answer for everything.</summary>
    public static void Set(NullPorts all) => Set(all, all, all, all);
}
