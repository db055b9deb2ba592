namespace FleetClient.LocalServer;

/// <summary>
/// What the content server offers, and switches that make it a bad one. May be changed at any time, from any thread;
/// acts on the answers that begin after that.
/// </summary>
public sealed class ContentServerSettings
{
    /// <summary>The folder "server" of the built content. Empty offers nothing.</summary>
    public string Folder { get; set; } = "";

    /// <summary>Told of every request: the file, and the first byte that was asked for.</summary>
    public event Action<string, long>? Asked;

    /// <summary>The files that the switches below act on.</summary>
    public Predicate<string> Hits { get; set; } = static _ => true;

    /// <summary>Slows each answer down; 0 sends as fast as it goes.</summary>
    public int BytesPerSecond { get; set; }

    /// <summary>Answers that the file is not there, with a page that says so.</summary>
    public bool IsMissing { get; set; }

    /// <summary>Sends a wrong byte.</summary>
    public bool IsDamaged { get; set; }

    /// <summary>Breaks the connection off after so many bytes of an answer; 0 never does.</summary>
    public long BreaksAfter { get; set; }

    /// <summary>
    /// Sends so many bytes more than the file has, or less when it is below 0, and says that this is its length.
    /// </summary>
    public int ExtraLength { get; set; }

    /// <summary>Sends the whole file to those who ask for its rest.</summary>
    public bool IgnoresRanges { get; set; }

    /// <summary>Does not say how much will come.</summary>
    public bool HidesLength { get; set; }

    internal void Note(string file, long start) => Asked?.Invoke(file, start);
}
