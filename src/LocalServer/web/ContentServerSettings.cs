namespace FleetClient.LocalServer;

/// <summary>
/// Settings and simulated faults of the content server. Can be changed at any time from any thread; changes apply to new
/// replies.
/// </summary>
public sealed class ContentServerSettings
{
    /// <summary>Folder "server" of the built content. If empty, no content is available.</summary>
    public string Folder { get; set; } = "";

    /// <summary>Raised for each request with the file and the offset of the first requested byte.</summary>
    public event Action<string, long>? Requested;

    /// <summary>Selects the files to which the simulated faults apply.</summary>
    public Predicate<string> Hits { get; set; } = static _ => true;

    /// <summary>Transfer rate limit for each reply; 0 for none.</summary>
    public int BytesPerSecond { get; set; }

    /// <summary>True to reply that the file doesn't exist, with an error page.</summary>
    public bool IsMissing { get; set; }

    /// <summary>True to corrupt one byte of the file.</summary>
    public bool IsDamaged { get; set; }

    /// <summary>Closes the connection after this many bytes of a reply; 0 for never.</summary>
    public long DisconnectAfterBytes { get; set; }

    /// <summary>
    /// Number of bytes to add to the file, or to cut off if negative. The reply states the changed length.
    /// </summary>
    public int ExtraLength { get; set; }

    /// <summary>True to ignore range requests and send the whole file.</summary>
    public bool IgnoresRanges { get; set; }

    /// <summary>True to omit the Content-Length header, so that clients don't know the size of the download.</summary>
    public bool HidesLength { get; set; }

    internal void RaiseRequested(string file, long offset) => Requested?.Invoke(file, offset);
}
