using System.Numerics;

namespace FleetClient;

/// <summary>A road between two galaxies. The same road results whichever of them lists the other.</summary>
public sealed class LegionMapLineData(LegionMapGalaxyLocationData star, LegionMapGalaxyLocationData end) : IMapLineData
{
    public (int, int) m_key { get; } = RoadOpenAnimations.GetRoadKey(star.m_galaxyId, end.m_galaxyId);

    public LegionMapGalaxyLocationData m_Star { get; } = star;

    public LegionMapGalaxyLocationData m_End { get; } = end;

    /// <summary>True if fleets can use the road.</summary>
    public bool m_unlock { get; private set; }

    public float Length => Vector3.Distance(m_Star.m_position, m_End.m_position);

    /// <summary>Updates <see cref="m_unlock"/>. Returns true if it has changed.</summary>
    public bool CheckState()
    {
        var wasUnlocked = m_unlock;
        m_unlock = LegionEntranceDataMgr.Instance.IsTwoGalaxyCanReach(m_key.Item1, m_key.Item2);
        return wasUnlocked != m_unlock;
    }
}
