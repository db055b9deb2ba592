using System.Numerics;

namespace FleetClient;

/// <summary>Where a galaxy stands on the big map, and where its roads lead. All zero for an unknown one.</summary>
public readonly struct LegionMapGalaxyLocationData(
    int galaxyId, int belongAreaId, int[]? connectGalaxyList, int row, int col)
{
    /// <summary>The server's number of it, too.</summary>
    public int m_galaxyId { get; } = galaxyId;

    public int m_belongAreaId { get; } = belongAreaId;

    /// <summary>The galaxies at the other ends of its roads.</summary>
    public int[]? m_connectGalaxyList { get; } = connectGalaxyList;

    /// <summary>Counted from 1, as columns are.</summary>
    public int m_row { get; } = row;

    public int m_col { get; } = col;

    public Vector3 m_position { get; } = LegionEntranceUtil.GetMapWorlVector3ByIndex(row, col);
}
