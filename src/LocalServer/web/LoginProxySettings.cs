namespace FleetClient.LocalServer;

/// <summary>
/// Settings and simulated faults of the login proxy. Can be changed at any time from any thread; changes apply to new
/// replies.
/// </summary>
public sealed class LoginProxySettings
{
    /// <summary>Key with which clients sign their requests.</summary>
    public string Key { get; set; } = "";

    /// <summary>Raised for each correctly signed request to the login proxy or a login site.</summary>
    public event Action<LoginRequestHttpDataFormat>? Requested;

    /// <summary>Delays each reply until the returned task is completed.</summary>
    public Func<Task> ReplyDelay { get; set; } = static () => Task.CompletedTask;

    /// <summary>HTTP status of the replies. Set an error code to simulate a failing proxy.</summary>
    public int Status { get; set; } = 200;

    /// <summary>Invalid text to send instead of the reply; null for none.</summary>
    public string? InvalidReply { get; set; }

    /// <summary>Address of the content server. Null for the one of this server, "" for none.</summary>
    public string? ContentAddress { get; set; }

    /// <summary>Latest version of the application.</summary>
    public string AppVersion { get; set; } = "1.0.0";

    /// <summary>True to reject older versions.</summary>
    public bool ForcesUpdate { get; set; }

    /// <summary>Download URL of the latest version.</summary>
    public string DownloadUrl { get; set; } = "https://example.com/fleet";

    /// <summary>Names of the server clusters, whose ids start at 1.</summary>
    public IReadOnlyList<string> Clusters { get; set; } = 
        [PlayerLanguage.CombineLanguages("猎户座", "Orion"), PlayerLanguage.CombineLanguages("天鹅座", "Cygnus")];

    /// <summary>Language of the clusters, a constant of <see cref="PlayerLanguage"/>.</summary>
    public int Language { get; set; } = PlayerLanguage.Chinese;

    /// <summary>True to limit the play time of minors.</summary>
    public bool LimitsMinors { get; set; }

    /// <summary>Notices for players.</summary>
    public IReadOnlyList<ClusterNotice> Notices
    {
        get => field ??= ServerContent.Read<List<ClusterNotice>>("Notices");
        set;
    }

    internal void RaiseRequested(LoginRequestHttpDataFormat request) => Requested?.Invoke(request);
}
