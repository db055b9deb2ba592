namespace FleetClient;

/// <summary>A galaxy of the Reprisal, as its panels tell of it.</summary>
[ScriptRow]
public sealed partial class ReprisalGalaxyTData
{
    public readonly int m_reprisalGalaxyId, m_galaxyType, m_dungeonId, m_galaxyLayer;
    public readonly string? m_galaxyName, m_levelDesc, m_itemReward;
}
