namespace FleetClient;

/// <summary>
/// A galaxy of the Reprisal. No code reads one, but the content builder writes a table for scripts for each such record:
/// without this one there is no "Data/ReprisalGalaxy", which the campaign's panels read.
/// </summary>
[ScriptRow]
public sealed partial class ReprisalGalaxyTData
{
    public readonly int m_reprisalGalaxyId, m_galaxyType, m_dungeonId, m_galaxyLayer;
    public readonly string? m_galaxyName, m_levelDesc, m_itemReward;
}
