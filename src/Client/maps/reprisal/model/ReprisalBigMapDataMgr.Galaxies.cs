using Orv;
using Orv.Config;

namespace FleetClient;

// Positions and layers of the galaxies. Read from the tables once, when the map is first opened.
public sealed partial class ReprisalBigMapDataMgr
{
    /// <summary>
    /// Galaxy type of the bosses that must be beaten to unlock the next layer. The final boss has a different type.
    /// </summary>
    private const int BossGalaxyType = 2;

    private readonly Dictionary<int, ReprisalMapGalaxyLocationData> bigMapLocationDict = [];
    private readonly Dictionary<int, ReprisalMapLayerData> mapLayerDict = [];

    /// <summary>Layers in the order in which they are unlocked.</summary>
    private readonly List<ReprisalMapLayerData> mapLayerSortList = [];

    /// <summary>Finds the position of a galaxy. Returns false if the galaxy isn't on the map.</summary>
    public bool TryGetGalaxyLocationDataById(int galaxyId, out ReprisalMapGalaxyLocationData location) =>
        bigMapLocationDict.TryGetValue(galaxyId, out location);

    /// <summary>Position of the galaxy at which the player's ship is.</summary>
    public bool TryGetBornGalaxyLocationData(out ReprisalMapGalaxyLocationData location) =>
        TryGetGalaxyLocationDataById(lastGalaxyId, out location);

    public ReprisalMapLayerData? GetBigMapLayerData(int layer) => mapLayerDict.GetValueOrDefault(layer);

    /// <summary>All layers in the order in which they are unlocked. Don't change the list.</summary>
    public List<ReprisalMapLayerData> GetBigMapLayerDataList() => mapLayerSortList;

    /// <summary>Replaces the list's content by the visible layers: all unlocked ones and the last one.</summary>
    public void GetUnlockBigMapLayerList(List<ReprisalMapLayerData> outList)
    {
        outList.Clear();
        var isUnlocked = true;
        foreach (var layer in mapLayerSortList)
        {
            if (isUnlocked || layer == mapLayerSortList[^1])
            {
                outList.Add(layer);
            }

            isUnlocked &= layer.IsBossClean();
        }
    }

    public bool IsReprisalLayerUnlock(int layer)
    {
        var isUnlocked = true;
        foreach (var layerData in mapLayerSortList)
        {
            if (layerData.layer == layer)
            {
                return isUnlocked;
            }

            isUnlocked = layerData.IsBossClean();
        }

        return false;
    }

    /// <summary>True if one of the galaxies lists the other as its neighbour.</summary>
    public bool IsGalaxyNeighbour(int galaxyId1, int galaxyId2) =>
        TryGetGalaxyLocationDataById(galaxyId1, out var first) && IsGalaxyConnectId(first, galaxyId2)
        || TryGetGalaxyLocationDataById(galaxyId2, out var second) && IsGalaxyConnectId(second, galaxyId1);

    public bool IsGalaxyConnectId(ReprisalMapGalaxyLocationData locationData, int galaxyId) =>
        locationData.m_connectGalaxyList?.Contains(galaxyId) ?? false;

    private static ReprisalGalaxy? GetGalaxyConfig(int galaxyId) => ReprisalGalaxyCategory.Instance?.Get(galaxyId);

    private ReprisalMapLayerData? GetLayerOf(int galaxyId) =>
        GetGalaxyConfig(galaxyId) is { } row ? GetBigMapLayerData(row.galaxyLayer) : null;

    /// <summary>Reads the tables or resets the layers, then marks the bosses that are already beaten.</summary>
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

        foreach (var node in reachedNodes)
        {
            if (node.pass)
            {
                GetLayerOf(node.id)?.ClearBossGalaxyId(node.id);
            }
        }

        foreach (var bossId in passBossIdList)
        {
            GetLayerOf(bossId)?.ClearBossGalaxyId(bossId);
        }
    }

    private void ReadTables()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(ReprisalBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(ReprisalGalaxyCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(ReprisalLayerCategory));
        for (var row = 1; row <= ReprisalDefine.ReprisalMapMaxRows; row++)
        {
            if (ReprisalBigMapCategory.Instance?.Get(row) is { } mapRow)
            {
                for (var column = 1; column <= ReprisalDefine.ReprisalMapMaxCols; column++)
                {
                    if (mapRow[column] > 0 && GetGalaxyConfig(mapRow[column]) is { } galaxy)
                    {
                        AddGalaxy(galaxy, row, column);
                    }
                }
            }
        }

        mapLayerSortList.Sort(static (a, b) => a.layer.CompareTo(b.layer));
    }

    /// <summary>Adds a galaxy to the map. If the tables contain it twice, the last position is used.</summary>
    private void AddGalaxy(ReprisalGalaxy galaxy, int row, int column)
    {
        var id = galaxy.reprisalGalaxyId;
        bigMapLocationDict[id] = new ReprisalMapGalaxyLocationData(id, galaxy.connectGalaxyList, row, column);
        if (!mapLayerDict.TryGetValue(galaxy.galaxyLayer, out var layer))
        {
            mapLayerDict[galaxy.galaxyLayer] = layer = new ReprisalMapLayerData(galaxy.galaxyLayer);
            mapLayerSortList.Add(layer);
        }

        layer.AddGalaxyId(id, galaxy.galaxyType == BossGalaxyType);
    }
}
