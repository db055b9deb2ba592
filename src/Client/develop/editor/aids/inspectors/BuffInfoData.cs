namespace FleetClient;

/// <summary>Copied values of a ship's buff.</summary>
public sealed class BuffInfoData
{
    public int m_buffId;

    /// <summary>Number of stacks.</summary>
    public int m_num;
}
