namespace FleetClient;

/// <summary>A galaxy as searches for a way see it.</summary>
internal sealed class LegionMapNode(in LegionMapGalaxyLocationData galaxy)
{
    public readonly int Id = galaxy.m_galaxyId;
    public readonly int Area = galaxy.m_belongAreaId;
    public readonly int Row = galaxy.m_row;
    public readonly int Column = galaxy.m_col;

    /// <summary>Where its roads lead. Those to galaxies that the map lacks are left out.</summary>
    public LegionMapNode[] Neighbours = [];

    /// <summary>From where the search with this number has reached it first.</summary>
    public LegionMapNode? Parent;

    /// <inheritdoc cref="Parent"/>
    public int Search;
}
