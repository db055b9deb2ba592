namespace FleetClient;

/// <summary>Progress of a content update.</summary>
public struct CheckProgressInfo
{
    /// <summary>Downloaded fraction, 0 to 1.</summary>
    public float m_progress;
    public double m_downloadedBytes;
    public double m_totalSize;
}
