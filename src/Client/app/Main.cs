namespace FleetClient;

/// <summary>The root of the client: starts, ticks and tears down its services.</summary>
public sealed class Main
{
    /// <summary>True from the end of the start-up to the beginning of the teardown.</summary>
    public static bool m_haveInit { get; set; }

    /// <summary>Whether every request that gets no reply is sent again, and not only those of a list.</summary>
    public static bool m_isAllResend { get; set; }

    /// <summary>Whether effects are left out when there are too many.</summary>
    public static bool isLimitBulletEffect { get; set; } = true;
}
