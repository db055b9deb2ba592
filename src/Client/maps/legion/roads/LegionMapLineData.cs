using System.Numerics;

namespace FleetClient;

/// <summary>A road between two galaxies, whichever of them names the other.</summary>
public sealed class LegionMapLineData(LegionMapGalaxyLocationData star, LegionMapGalaxyLocationData end) : IMapLineData
{
    public (int, int) m_key { get; } = RoadOpenings.KeyOf(star.m_galaxyId, end.m_galaxyId);

    public LegionMapGalaxyLocationData m_Star { get; } = star;

    public LegionMapGalaxyLocationData m_End { get; } = end;

    /// <summary>Whether fleets can use it.</summary>
    public bool m_unlock { get; private set; }

    public float Length => Vector3.Distance(m_Star.m_position, m_End.m_position);

    /// <summary>Asks the model anew. True when that has changed something.</summary>
    public bool CheckState()
    {
        var before = m_unlock;
        m_unlock = LegionEntranceDataMgr.Instance.IsTwoGalaxyCanReach(m_key.Item1, m_key.Item2);
        return before != m_unlock;
    }
}
