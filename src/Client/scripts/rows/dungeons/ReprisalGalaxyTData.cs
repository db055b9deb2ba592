namespace FleetClient;

/// <summary>
/// Galaxy of the Reprisal campaign. Not used in C#, but don't delete it: the content builder generates one Lua table per
/// data class, and the campaign panels read "Data/ReprisalGalaxy".
/// </summary>
[ScriptRow]
public sealed partial class ReprisalGalaxyTData
{
    public readonly int m_reprisalGalaxyId, m_galaxyType, m_dungeonId, m_galaxyLayer;
    public readonly string? m_galaxyName, m_levelDesc, m_itemReward;
}
