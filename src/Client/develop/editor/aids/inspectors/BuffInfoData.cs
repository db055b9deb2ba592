namespace FleetClient;

/// <summary>A buff that worked on a ship when it was last looked at.</summary>
public sealed class BuffInfoData
{
    public int m_buffId;

    /// <summary>How often it works at once.</summary>
    public int m_num;
}
