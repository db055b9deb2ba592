namespace FleetClient;

/// <summary>Global flags, set by the main component and read everywhere. Main thread only.</summary>
public static class ClientState
{
    /// <summary>True from the end of the start-up until the shutdown begins.</summary>
    public static bool IsInitialized { get; set; }

    /// <summary>True to resend every request that gets no reply, not only those listed in the table <c>WeekNet</c>.</summary>
    public static bool ResendsAllRequests { get; set; }

    /// <summary>True to skip battle effects when there are too many objects.</summary>
    public static bool LimitsBattleEffects { get; set; } = true;

    /// <summary>True to enable the developer hot keys.</summary>
    public static bool HasDeveloperHotKeys { get; set; }
}
