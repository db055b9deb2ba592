using FleetEngine;

namespace FleetClient;

/// <summary>
/// Areas of the big map, created one by one, starting with the player's home area. Subclasses decide which areas exist and
/// which of them can be selected.
/// </summary>
public abstract partial class LegionMapBlockBaseAgent : BaseAgent
{
    /// <summary>
    /// Multiplier from area id to entity id, which keeps the entity ids of areas above those of all galaxies.
    /// </summary>
    private const int EntityIdsPerArea = 1024;

    private readonly Dictionary<int, LegionAreaRow> areaRows = [];
    private readonly Dictionary<int, LegionMapBlockData> m_mapBlockDataDict = [];
    private readonly Dictionary<int, LegionMapBlock> m_mapBlockObjDict = [];
    private readonly StaggeredQueue<int> creationQueue;

    protected LegionMapBlockBaseAgent() => creationQueue = new StaggeredQueue<int>(AddBlock);

    public void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(GetType().Name, parentTran);
        foreach (var row in ReadAreaRows())
        {
            if (CreateAreaData(row) is { } data)
            {
                areaRows[row.Id] = row;
                m_mapBlockDataDict[row.Id] = data;
            }
            else
            {
                Logger.LogErrorUnlimited($"Legion Map : area without a position : areaId({row.Id})");
            }
        }

        m_isInit = true;
    }

    /// <summary>Resets all areas: the given ones are unlocked, all others locked.</summary>
    public void InitBlockData(int bornAreaId, List<int>? openedAreaIds)
    {
        ClearUnlockAnimations();
        creationQueue.Clear();
        creationQueue.Add(bornAreaId);
        foreach (var (areaId, data) in m_mapBlockDataDict)
        {
            data.Unlock(openedAreaIds?.Contains(areaId) ?? false);
            GetObject(areaId)?.CheckState();
            if (areaId != bornAreaId)
            {
                creationQueue.Add(areaId);
            }
        }
    }

    /// <summary>Updates the area from the unlock state in <see cref="LegionEntranceDataMgr"/>.</summary>
    public void SetBlockUnlock(int areaId)
    {
        var isUnlocked = LegionEntranceDataMgr.Instance.IsBlockUnlock(areaId);
        if (GetMapBlockData(areaId) is { } data && data.m_unlock != isUnlocked)
        {
            data.Unlock(isUnlocked);
            GetObject(areaId)?.CheckState();
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            TickUnlockBlock();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        creationQueue.Clear();
        ClearUnlockAnimations();
        SetUnlocking(false);
        foreach (var block in m_mapBlockObjDict.Values)
        {
            block.Destroy();
        }

        areaRows.Clear();
        m_mapBlockDataDict.Clear();
        m_mapBlockObjDict.Clear();
        DestroyRootGO();
        (m_selectBlockData, m_selectLineRender, m_isInit) = (null, null, false);
    }

    public bool IsBlockMainGalaxy(int galaxyId) => galaxyId > 0 && areaRows.Values.Any(row => row.Capital == galaxyId);

    public bool IsBlockUnlock(int areaId) => GetMapBlockData(areaId)?.m_unlock ?? false;

    public bool IsBlockUnlockByGalaxyId(int galaxyId) =>
        IsBlockUnlock(LegionEntranceDataMgr.Instance.GetAreaIdByGalaxyId(galaxyId));

    public LegionMapBlockData? GetMapBlockData(int areaId) => m_mapBlockDataDict.GetValueOrDefault(areaId);

    /// <summary>Appends all areas to a list.</summary>
    /// <returns>Number of areas.</returns>
    public int GetAllMapBlockDataList(List<LegionMapBlockData>? outList)
    {
        outList?.AddRange(m_mapBlockDataDict.Values);
        return m_mapBlockDataDict.Count;
    }

    /// <summary>Replaces the list's content by the ids of the areas whose objects were created.</summary>
    /// <returns>The list, or a new one if it was null.</returns>
    public List<int> GetAllMapBlockObjIds(List<int>? outList)
    {
        outList ??= [];
        outList.Clear();
        outList.AddRange(m_mapBlockObjDict.Values.Select(static block => block.m_blockData.m_areaId));
        return outList;
    }

    /// <summary>Id of the area's main galaxy; 0 if it has none or the area is unknown.</summary>
    public int GetBlockMainGalaxyID(int areaId) => areaRows.GetValueOrDefault(areaId).Capital;

    public string? GetBlockName(int areaId) => areaRows.GetValueOrDefault(areaId).Name;

    /// <summary>Message for players that an area was unlocked.</summary>
    public string PopTipsUnlcokBlock(int areaId) => $"{GetBlockName(areaId)}已解锁";

    protected abstract IEnumerable<LegionAreaRow> ReadAreaRows();

    /// <summary>Creates the data of an area from its table row. Null if the row has no valid position.</summary>
    private static LegionMapBlockData? CreateAreaData(LegionAreaRow row)
    {
        if (row.NamePosition is not [_, _, ..])
        {
            return null;
        }

        var entityId = row.Id * EntityIdsPerArea;
        var borderCorners = new LegionMapBlockData(entityId, row.Id, row.Border ?? "[]", row.NamePosition).borderDataArr;
        return borderCorners.All(static corner => corner is [_, _, ..])
            ? new LegionMapBlockData(entityId, row.Id, borderCorners, row.NamePosition) : null;
    }

    private LegionMapBlock? GetObject(int areaId) => m_mapBlockObjDict.GetValueOrDefault(areaId * EntityIdsPerArea);

    private void AddBlock(int areaId)
    {
        if (GetMapBlockData(areaId) is { } data && GetObject(areaId) is null && DungeonResManager.Instance
                .GetResGOInstanceByRN("Legion_E_Map_Block_Mesh_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false) is { } root)
        {
            var block = new LegionMapBlock(root, m_rootTran!, data);
            m_mapBlockObjDict[block.m_entityId] = block;
            DEntityManager.Instance.Add(block);
            MapEvents.LegionAreaShown.Raise(areaId);
        }
    }
}
