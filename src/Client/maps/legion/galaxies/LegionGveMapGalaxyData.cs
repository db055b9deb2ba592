using PB;

namespace FleetClient;

/// <summary>
/// A galaxy in a war against the game (GVE). It becomes reachable when its key guard is beaten or when a neighbour is
/// connected, and then stays reachable.
/// </summary>
public sealed class LegionGveMapGalaxyData(
    LegionMapGalaxyLocationData locationData, string? model, int scale, int[]? cellValues)
    : LegionMapGalaxyDataBase(locationData, model, scale, cellValues)
{
    public override bool UpdateData(Stellar? stellar)
    {
        var previousState = (m_unlock, m_isReachable, m_isKeyNPCAlive);
        CopyState(stellar);
        m_isReachable = stellar is not null && (m_isReachable || m_unlock && (!m_isKeyNPCAlive || HasReachableNeighbour()));
        return previousState != (m_unlock, m_isReachable, m_isKeyNPCAlive);
    }

    public override bool IsCanClick() => IsUnlock();

    public override bool IsCanShow() => true;

    public override bool IsUnlock() => LegionEntranceDataMgr.Instance.IsBlockUnlock(m_areId);

    private bool HasReachableNeighbour()
    {
        foreach (var neighbour in m_connectGalaxyList ?? [])
        {
            if (LegionEntranceDataMgr.Instance.IsTwoGalaxyCanReach(m_galaxyId, neighbour))
            {
                return true;
            }
        }

        return false;
    }
}
