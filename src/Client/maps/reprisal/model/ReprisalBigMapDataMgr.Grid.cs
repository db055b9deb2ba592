using Orv;
using Orv.Config;

namespace FleetClient;

// Where galaxies stand, and the layers that they belong to. Tables say so; they are read once, when a map is first opened.
public sealed partial class ReprisalBigMapDataMgr
{
    /// <summary>The galaxy type that holds the next layer shut. That of the very end doesn't.</summary>
    private const int BossGalaxy = 2;

    private readonly Dictionary<int, ReprisalMapGalaxyLocationData> bigMapLocationDict = [];
    private readonly Dictionary<int, ReprisalMapLayerData> mapLayerDict = [];

    /// <summary>In the order in which they open.</summary>
    private readonly List<ReprisalMapLayerData> mapLayerSortList = [];

    /// <summary>False for a galaxy that isn't on the grid.</summary>
    public bool TryGetGalaxyLocationDataById(int galaxyId, out ReprisalMapGalaxyLocationData location) =>
        bigMapLocationDict.TryGetValue(galaxyId, out location);

    /// <summary>The place where the player's ship stands.</summary>
    public bool TryGetBornGalaxyLocationData(out ReprisalMapGalaxyLocationData location) =>
        TryGetGalaxyLocationDataById(lastGalaxyId, out location);

    public ReprisalMapLayerData? GetBigMapLayerData(int layer) => mapLayerDict.GetValueOrDefault(layer);

    /// <summary>All layers in the order in which they open, to be read only.</summary>
    public List<ReprisalMapLayerData> GetBigMapLayerDataList() => mapLayerSortList;

    /// <summary>Fills a list with the layers whose galaxies are shown: those that are open, and always the last.</summary>
    public void GetUnlockBigMapLayerList(List<ReprisalMapLayerData> outList)
    {
        outList.Clear();
        var isOpen = true;
        foreach (var layer in mapLayerSortList)
        {
            if (isOpen || layer == mapLayerSortList[^1])
            {
                outList.Add(layer);
            }

            isOpen &= layer.IsBossClean();
        }
    }

    public bool IsReprisalLayerUnlock(int layer)
    {
        var isOpen = true;
        foreach (var one in mapLayerSortList)
        {
            if (one.layer == layer)
            {
                return isOpen;
            }

            isOpen = one.IsBossClean();
        }

        return false;
    }

    /// <summary>Whether one of two galaxies names the other.</summary>
    public bool IsGalaxyNeighbour(int galaxyId1, int galaxyId2) =>
        TryGetGalaxyLocationDataById(galaxyId1, out var first) && IsGalaxyConnectId(first, galaxyId2)
        || TryGetGalaxyLocationDataById(galaxyId2, out var second) && IsGalaxyConnectId(second, galaxyId1);

    public bool IsGalaxyConnectId(ReprisalMapGalaxyLocationData locationData, int galaxyId) =>
        locationData.m_connectGalaxyList?.Contains(galaxyId) ?? false;

    private static ReprisalGalaxy? GetConfig(int galaxyId) => ReprisalGalaxyCategory.Instance?.Get(galaxyId);

    private ReprisalMapLayerData? GetLayerOf(int galaxyId) =>
        GetConfig(galaxyId) is { } row ? GetBigMapLayerData(row.galaxyLayer) : null;

    /// <summary>Lays out galaxies and layers, then takes the bosses away that are beaten already.</summary>
    private void InitConfig()
    {
        if (mapLayerSortList.Count > 0)
        {
            mapLayerSortList.ForEach(static layer => layer.ResetLayer());
        }
        else
        {
            ReadTables();
        }

        foreach (var node in nodeNetList)
        {
            if (node.pass)
            {
                GetLayerOf(node.id)?.ClearBossGalaxyId(node.id);
            }
        }

        foreach (var boss in passBossIdList)
        {
            GetLayerOf(boss)?.ClearBossGalaxyId(boss);
        }
    }

    private void ReadTables()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(ReprisalBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(ReprisalGalaxyCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(ReprisalLayerCategory));
        for (var row = 1; row <= ReprisalDefine.ReprisalMapMaxRows; row++)
        {
            if (ReprisalBigMapCategory.Instance?.Get(row) is { } line)
            {
                for (var column = 1; column <= ReprisalDefine.ReprisalMapMaxCols; column++)
                {
                    if (line[column] > 0 && GetConfig(line[column]) is { } galaxy)
                    {
                        Place(galaxy, row, column);
                    }
                }
            }
        }

        mapLayerSortList.Sort(static (a, b) => a.layer.CompareTo(b.layer));
    }

    /// <summary>A galaxy in two cells stands in the later one.</summary>
    private void Place(ReprisalGalaxy galaxy, int row, int column)
    {
        var id = galaxy.reprisalGalaxyId;
        bigMapLocationDict[id] = new ReprisalMapGalaxyLocationData(id, galaxy.connectGalaxyList, row, column);
        if (!mapLayerDict.TryGetValue(galaxy.galaxyLayer, out var layer))
        {
            mapLayerDict[galaxy.galaxyLayer] = layer = new ReprisalMapLayerData(galaxy.galaxyLayer);
            mapLayerSortList.Add(layer);
        }

        layer.AddGalaxyId(id, galaxy.galaxyType == BossGalaxy);
    }
}
