namespace FleetClient;

/// <summary>Node of the route search: one galaxy.</summary>
internal sealed class LegionMapNode(in LegionMapGalaxyLocationData galaxy)
{
    public readonly int Id = galaxy.m_galaxyId;
    public readonly int Area = galaxy.m_belongAreaId;
    public readonly int Row = galaxy.m_row;
    public readonly int Column = galaxy.m_col;

    /// <summary>Galaxies that roads lead to, without those that aren't on the map.</summary>
    public LegionMapNode[] Neighbours = [];

    /// <summary>Previous galaxy on the route, valid for the search with the id <see cref="SearchId"/>.</summary>
    public LegionMapNode? Parent;

    /// <summary>Id of the search that last visited this node.</summary>
    public int SearchId;
}
