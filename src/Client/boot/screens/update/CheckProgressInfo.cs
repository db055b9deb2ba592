namespace FleetClient;

/// <summary>Progress of a content update, as shown in the progress bar.</summary>
public struct CheckProgressInfo
{
    /// <summary>Downloaded fraction of the content, 0 to 1.</summary>
    public float m_progress;
    public double m_downloadedBytes;
    public double m_totalSize;
}
