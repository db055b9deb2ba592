using System.Numerics;

namespace FleetClient;

/// <summary>
/// Position of a galaxy on the Reprisal's big map and its roads. Two values are equal if their galaxy ids are.
/// </summary>
public readonly struct ReprisalMapGalaxyLocationData(int galaxyId, int[]? connectGalaxyList, int row, int col)
    : IEquatable<ReprisalMapGalaxyLocationData>
{
    public int m_galaxyId { get; } = galaxyId;

    /// <summary>Ids of the galaxies that this one lists as neighbours.</summary>
    public int[]? m_connectGalaxyList { get; } = connectGalaxyList;

    public int m_row { get; } = row;

    public int m_col { get; } = col;

    public Vector3 m_position { get; } = ReprisalMapUtil.GetMapWorlVector3ByIndex(row, col);

    public static bool operator ==(ReprisalMapGalaxyLocationData a, ReprisalMapGalaxyLocationData b) => a.Equals(b);

    public static bool operator !=(ReprisalMapGalaxyLocationData a, ReprisalMapGalaxyLocationData b) => !a.Equals(b);

    public bool Equals(ReprisalMapGalaxyLocationData other) => m_galaxyId == other.m_galaxyId;

    public override bool Equals(object? obj) => obj is ReprisalMapGalaxyLocationData other && Equals(other);

    public override int GetHashCode() => m_galaxyId;
}
