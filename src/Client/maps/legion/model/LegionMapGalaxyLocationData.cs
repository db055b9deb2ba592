using System.Numerics;

namespace FleetClient;

/// <summary>Position of a galaxy on the big map and its roads. All zero for an unknown galaxy.</summary>
public readonly struct LegionMapGalaxyLocationData(
    int galaxyId, int belongAreaId, int[]? connectGalaxyList, int row, int col)
{
    /// <summary>Id of the galaxy, the same as in the server's messages.</summary>
    public int m_galaxyId { get; } = galaxyId;

    public int m_belongAreaId { get; } = belongAreaId;

    /// <summary>Ids of the galaxies that roads lead to.</summary>
    public int[]? m_connectGalaxyList { get; } = connectGalaxyList;

    /// <summary>Row of the galaxy on the map's grid. Starts at 1, like columns.</summary>
    public int m_row { get; } = row;

    public int m_col { get; } = col;

    public Vector3 m_position { get; } = LegionEntranceUtil.GetMapWorlVector3ByIndex(row, col);
}
