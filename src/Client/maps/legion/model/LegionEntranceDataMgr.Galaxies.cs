namespace FleetClient;

// Positions of galaxies, their areas, and which areas are unlocked. Filled by the map's view when a map opens.
public sealed partial class LegionEntranceDataMgr
{
    private readonly Dictionary<int, LegionMapGalaxyLocationData> m_galaxyLocationDict = [];
    private readonly Dictionary<int, HashSet<int>> m_blockGalaxyIdDict = [];
    private readonly HashSet<int> m_blockUnlockDict = [];

    /// <summary>Lowest column (X) and row (Y) of all galaxies, or 0.</summary>
    public (int X, int Y) MapMinPos { get; private set; }

    /// <summary>Highest column (X) and row (Y) of all galaxies.</summary>
    public (int X, int Y) MapMaxPos { get; private set; }

    /// <summary>Removes all galaxy positions before those of another map are added.</summary>
    public void ClearLEMapData()
    {
        m_nodes = null;
        m_galaxyLocationDict.Clear();
        m_blockGalaxyIdDict.Clear();
        (MapMinPos, MapMaxPos) = (default, default);
    }

    public void InitLEMapData(int areaId, LegionMapGalaxyLocationData locationData)
    {
        m_nodes = null;
        m_galaxyLocationDict[locationData.m_galaxyId] = locationData;
        if (!m_blockGalaxyIdDict.TryGetValue(areaId, out var galaxies))
        {
            m_blockGalaxyIdDict[areaId] = galaxies = [];
        }

        galaxies.Add(locationData.m_galaxyId);
        var (column, row) = (locationData.m_col, locationData.m_row);
        MapMinPos = (Math.Min(MapMinPos.X, column), Math.Min(MapMinPos.Y, row));
        MapMaxPos = (Math.Max(MapMaxPos.X, column), Math.Max(MapMaxPos.Y, row));
    }

    /// <summary>Position and roads of a galaxy. Default value if the galaxy is unknown.</summary>
    public LegionMapGalaxyLocationData GetGalaxyLocationData(int galaxyId) =>
        m_galaxyLocationDict.GetValueOrDefault(galaxyId);

    public int GetAreaIdByGalaxyId(int galaxyId) => GetGalaxyLocationData(galaxyId).m_belongAreaId;

    public (int Row, int Column) GetGalaxyMapIndex(int galaxyId) =>
        GetGalaxyLocationData(galaxyId) is var location ? (location.m_row, location.m_col) : default;

    /// <summary>
    /// Replaces the list's content by the galaxies of an area. Leaves the list unchanged if the area is unknown.
    /// </summary>
    public void GetBlockGalaxyIds(int areaId, List<int> outList)
    {
        if (m_blockGalaxyIdDict.TryGetValue(areaId, out var galaxies))
        {
            outList.Clear();
            outList.AddRange(galaxies);
        }
    }

    public IReadOnlyCollection<int> GetGalaxiesOf(int areaId) =>
        m_blockGalaxyIdDict.TryGetValue(areaId, out var galaxies) ? galaxies : [];

    public List<int> GetOpenBlockIDs() => [.. m_blockUnlockDict];

    public bool IsBlockUnlock(int areaId) => m_blockUnlockDict.Contains(areaId);

    /// <summary>True if the galaxy's area is unlocked. Fleets can't fly through locked areas.</summary>
    public bool IsGalaxyCanReach(int galaxyId) =>
        m_galaxyLocationDict.TryGetValue(galaxyId, out var location) && IsBlockUnlock(location.m_belongAreaId);

    /// <inheritdoc cref="IsGalaxyCanReach"/>
    public bool IsGalaxyUnlock(int galaxyId) => IsGalaxyCanReach(galaxyId);

    public bool IsTwoGalaxyCanReach(int galaxyId1, int galaxyId2) =>
        IsGalaxyCanReach(galaxyId1) && IsGalaxyCanReach(galaxyId2);
}
