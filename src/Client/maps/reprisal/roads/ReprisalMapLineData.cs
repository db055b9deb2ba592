using System.Numerics;

namespace FleetClient;

/// <summary>A road of the Reprisal's big map. It starts at the galaxy that was processed first.</summary>
public sealed class ReprisalMapLineData : IMapLineData
{
    /// <summary>Moves roads slightly below the galaxies.</summary>
    private static readonly Vector3 heightOffset = new(0f, -5f, 0f);

    public ReprisalMapLineData(
        (int, int) key, ReprisalMapGalaxyLocationData star, ReprisalMapGalaxyLocationData end)
    {
        (m_key, m_Star, m_End) = (key, star, end);
        CheckState();
    }

    public (int, int) m_key { get; }

    public ReprisalMapGalaxyLocationData m_Star { get; }

    public ReprisalMapGalaxyLocationData m_End { get; }

    /// <summary>True if the player can use the road.</summary>
    public bool m_unlock { get; private set; }

    public Vector3 GetStartPos() => m_Star.m_position + heightOffset;

    public Vector3 GetEndPos() => m_End.m_position + heightOffset;

    /// <summary>Updates <see cref="m_unlock"/>. Returns true if it has changed.</summary>
    public bool CheckState()
    {
        var wasUnlocked = m_unlock;
        m_unlock = ReprisalBigMapDataMgr.Instance.IsGalaxyLineUnlock(m_key.Item1, m_key.Item2);
        return wasUnlocked != m_unlock;
    }
}
