namespace FleetClient;

/// <summary>What the main object tells those below it. Main thread.</summary>
public static class ClientState
{
    /// <summary>True from the end of the start-up to the beginning of the teardown.</summary>
    public static bool HaveInit { get; set; }

    /// <summary>Whether every request that gets no reply is sent again, and not only those of a list.</summary>
    public static bool IsAllResend { get; set; }

    /// <summary>Whether effects are left out when there are too many.</summary>
    public static bool IsLimitBulletEffect { get; set; } = true;

    /// <summary>Whether the game was started for a developer, who has keys that others must not have.</summary>
    public static bool HasHotKeys { get; set; }
}
