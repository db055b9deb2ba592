using PB;

namespace FleetClient;

/// <summary>A galaxy in a war between legions (GVG). Appears together with its area and is always reachable.</summary>
public sealed class LegionGvgMapGalaxyData(LegionMapGalaxyLocationData locationData, string? model, int scale)
    : LegionMapGalaxyDataBase(locationData, model, scale, cellValues: null)
{
    public override bool UpdateData(Stellar? stellar)
    {
        var previousState = (m_unlock, m_isReachable, m_isKeyNPCAlive);
        CopyState(stellar);
        m_isReachable = true;
        return previousState != (m_unlock, m_isReachable, m_isKeyNPCAlive);
    }

    public override bool IsCanClick() => IsCanShow();

    public override bool IsCanShow() => LegionEntranceDataMgr.Instance.IsBlockUnlock(m_areId);

    public override bool IsUnlock() => m_unlock;
}
