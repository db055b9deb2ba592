namespace FleetClient;

/// <summary>
/// Dependency injection for folders that can't reference the script, panel, login and battle code: interfaces that are
/// implemented there. The main component sets all four at once. Until then, and in tools without that code, they are
/// <see cref="NullPorts"/>. Main thread only.
/// </summary>
public static class Ports
{
    private static readonly NullPorts nullPorts = new();

    public static IScriptService Scripts { get; private set; } = nullPorts;

    public static IPanelService Panels { get; private set; } = nullPorts;

    public static IAccountService Account { get; private set; } = nullPorts;

    public static IBattleService Battle { get; private set; } = nullPorts;

    /// <summary>Sets the implementations of all four interfaces.</summary>
    /// <exception cref="ArgumentNullException">An argument is null.</exception>
    public static void Set(IScriptService scripts, IPanelService panels, IAccountService account, IBattleService battle)
    {
        ArgumentNullException.ThrowIfNull(scripts);
        ArgumentNullException.ThrowIfNull(panels);
        ArgumentNullException.ThrowIfNull(account);
        ArgumentNullException.ThrowIfNull(battle);
        (Scripts, Panels, Account, Battle) = (scripts, panels, account, battle);
    }

    /// <summary>Sets one object as the implementation of all four interfaces.</summary>
    public static void Set(NullPorts ports) => Set(ports, ports, ports, ports);
}
