namespace FleetClient.LocalServer;

/// <summary>
/// What the login proxy answers, and switches that make it a bad one. May be changed at any time, from any thread; acts
/// on the answers that begin after that.
/// </summary>
public sealed class LoginProxySettings
{
    /// <summary>The key that clients sign with.</summary>
    public string Key { get; set; } = "";

    /// <summary>Told of every request that was signed rightly, wherever it went.</summary>
    public event Action<LoginRequestHttpDataFormat>? Asked;

    /// <summary>What it waits for before it answers.</summary>
    public Func<Task> Waits { get; set; } = static () => Task.CompletedTask;

    /// <summary>The HTTP status that comes with the answer.</summary>
    public int Status { get; set; } = 200;

    /// <summary>Sent in the place of the answer.</summary>
    public string? Nonsense { get; set; }

    /// <summary>Others than 0 refuse.</summary>
    public int Code { get; set; }

    /// <summary>The content server to name; none names the one beside it, "" none at all.</summary>
    public string? ContentAddress { get; set; }

    /// <summary>The newest version of the application.</summary>
    public string AppVersion { get; set; } = "1.0.0";

    /// <summary>Whether older ones are refused.</summary>
    public bool ForcesNewest { get; set; }

    /// <summary>Where the newest one can be downloaded.</summary>
    public string PackageAddress { get; set; } = "https://example.com/fleet";

    /// <summary>The names of the login clusters, which are numbered from 1.</summary>
    public IReadOnlyList<string> Clusters { get; set; } = 
        [PlayersLanguage.Both("猎户座", "Orion"), PlayersLanguage.Both("天鹅座", "Cygnus")];

    /// <summary>That of the clusters, one of <see cref="PlayersLanguage"/>.</summary>
    public int Language { get; set; } = PlayersLanguage.Chinese;

    /// <summary>Whether the clusters limit the play time of minors.</summary>
    public bool GuardsMinors { get; set; }

    /// <summary>What the notice board shows.</summary>
    public IReadOnlyList<ClusterNotice> Notices
    {
        get => field ??= ServerContent.Read<List<ClusterNotice>>("Notices");
        set;
    }

    internal void Note(LoginRequestHttpDataFormat request) => Asked?.Invoke(request);
}
