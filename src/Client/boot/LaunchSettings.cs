namespace FleetClient;

/// <summary>
/// Launch options that depend on the machine and command line, not on the first scene. Apply to the whole process.
/// </summary>
public sealed record LaunchSettings
{
    /// <summary>URL of the login proxy. Null uses the URL of the first scene, or else the default one.</summary>
    public string? ProxyUrl { get; init; }

    /// <summary>Secret key that signs requests to the login proxy. Null uses the key of the first scene.</summary>
    public string? LoginKey { get; init; }

    public bool ShowsSplash { get; init; } = true;

    /// <summary>Language id from <see cref="PlayerLanguage"/>. Null uses the language of the build settings.</summary>
    public int? Language { get; init; }

    /// <summary>True to show the tutorial to new players, starting with the opening film.</summary>
    public bool ShowsTutorial { get; init; } = true;

    /// <summary>
    /// True to log in through the publisher's platform, which doesn't exist for desktops. False to log in with account and
    /// password.
    /// </summary>
    public bool UsesPlatform { get; init; }

    /// <summary>True to report the progress of content updates to the login server. Always on for Android.</summary>
    public bool ReportsUpdateProgress { get; init; } = OperatingSystem.IsAndroid();

    /// <summary>Excludes the key from <see cref="object.ToString"/>, because the result may be logged.</summary>
    private bool PrintMembers(System.Text.StringBuilder text)
    {
        text.Append(nameof(ProxyUrl)).Append(" = ").Append(ProxyUrl);
        return true;
    }
}
