namespace FleetClient;

/// <summary>
/// What depends on where the client runs rather than on its first scene. Holds for the whole process.
/// </summary>
public sealed record LaunchSettings
{
    /// <summary>The login proxy to ask; without one, the scene's or the usual one.</summary>
    public string? ProxyUrl { get; init; }

    /// <summary>The key that requests to the login proxy are signed with.</summary>
    public string? LoginKey { get; init; }

    public bool ShowsSplash { get; init; } = true;

    /// <summary>One of <see cref="PlayersLanguage"/>; without one it is that of the build settings.</summary>
    public int? Language { get; init; }

    /// <summary>Whether new players are guided, which begins with the opening film.</summary>
    public bool GuidesPlayers { get; init; } = true;

    /// <summary>
    /// Whether players log in through the publisher's platform, which has no form for desktops, instead of with an
    /// account and its password.
    /// </summary>
    public bool UsesPlatform { get; init; }

    /// <summary>Whether the steps of updates are reported to the login site. Phones always do.</summary>
    public bool ReportsUpdates { get; init; } = OperatingSystem.IsAndroid();

    /// <summary>Leaves the key out of texts made of these settings, as they may get into a log.</summary>
    private bool PrintMembers(System.Text.StringBuilder text)
    {
        text.Append(nameof(ProxyUrl)).Append(" = ").Append(ProxyUrl);
        return true;
    }
}
