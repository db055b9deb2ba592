using FleetEngine;

namespace FleetClient;

/// <summary>The roads of the big map. One a frame appears once both of its galaxies are there.</summary>
public sealed partial class LegionMapLineBaseAgent : BaseAgent
{
    private readonly Dictionary<(int, int), LegionMapLineData> m_mapLineDataDict = [];
    private readonly Dictionary<(int, int), LegionMapLine> m_mapLineObjDict = [];
    private readonly Dictionary<int, List<LegionMapLineData>> m_galaxyIdCheckLineDict = [];
    private readonly HashSet<int> m_galaxyIdCreatedSet = [];
    private readonly Queue<LegionMapLineData> m_waitCreateDataQueue = new();
    private readonly bool isNeedAnyGalaxyUnlock;

    /// <param name="isNeedAnyGalaxyUnlock">Whether an end has to be within reach.</param>
    public LegionMapLineBaseAgent(bool isNeedAnyGalaxyUnlock)
    {
        this.isNeedAnyGalaxyUnlock = isNeedAnyGalaxyUnlock;
        openings = new RoadOpenings(key => m_mapLineObjDict.GetValueOrDefault(key), Model.OnOpenPerformFinished);
    }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(LegionMapLineBaseAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Learns which galaxies are connected.</summary>
    public void InitLineData(LegionMapGalaxyBaseAgent agent)
    {
        var galaxies = new List<LegionMapGalaxyDataBase>();
        agent.GetAllMapGalaxyData(galaxies);
        foreach (var galaxy in galaxies)
        {
            foreach (var other in galaxy.m_connectGalaxyList ?? [])
            {
                if (other != galaxy.m_galaxyId && agent.GetMapGalaxyData(other) is { } end)
                {
                    AddRoad(galaxy.m_locationData, end.m_locationData);
                }
            }
        }
    }

    /// <summary>Takes all that the server has told.</summary>
    public void InitAllLineData()
    {
        foreach (var line in m_mapLineDataDict.Values)
        {
            Check(line);
        }

        m_galaxyIdCreatedSet.ToList().ForEach(OnGalaxyObjCreateFinish);
    }

    /// <summary>A galaxy looks different now, and so may the roads there.</summary>
    public void UpdateData(LegionMapGalaxyDataBase galaxyData)
    {
        if (galaxyData.m_isReachable)
        {
            foreach (var line in GetRoadsOf(galaxyData.m_galaxyId))
            {
                Check(line);
            }
        }
    }

    /// <summary>A galaxy is there, or its area has opened.</summary>
    public void OnGalaxyObjCreateFinish(int galaxyId)
    {
        m_galaxyIdCreatedSet.Add(galaxyId);
        foreach (var line in GetRoadsOf(galaxyId))
        {
            var (a, b) = line.m_key;
            if (m_galaxyIdCreatedSet.Contains(a) && m_galaxyIdCreatedSet.Contains(b)
                && !m_mapLineObjDict.ContainsKey(line.m_key) && !m_waitCreateDataQueue.Contains(line)
                && (!isNeedAnyGalaxyUnlock || Model.IsGalaxyCanReach(a) || Model.IsGalaxyCanReach(b)))
            {
                m_waitCreateDataQueue.Enqueue(line);
            }
        }
    }

    /// <summary>From far away only areas are drawn.</summary>
    public void UpdateCameraZoom(int step) => m_rootTran?.ShowFromNear(step < 3);

    public override void Update()
    {
        if (m_isInit)
        {
            if (m_waitCreateDataQueue.TryDequeue(out var line))
            {
                AddLine(line);
            }

            openings.Tick();
        }
    }

    public override void Destroy()
    {
        m_mapLineDataDict.Clear();
        m_mapLineObjDict.Clear();
        m_galaxyIdCheckLineDict.Clear();
        m_galaxyIdCreatedSet.Clear();
        m_waitCreateDataQueue.Clear();
        openings.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    private void AddRoad(LegionMapGalaxyLocationData star, LegionMapGalaxyLocationData end)
    {
        var line = new LegionMapLineData(star, end);
        if (m_mapLineDataDict.TryAdd(line.m_key, line))
        {
            AddEnd(star.m_galaxyId, line);
            AddEnd(end.m_galaxyId, line);
        }
    }

    private void AddEnd(int galaxyId, LegionMapLineData line)
    {
        if (!m_galaxyIdCheckLineDict.TryGetValue(galaxyId, out var lines))
        {
            m_galaxyIdCheckLineDict[galaxyId] = lines = [];
        }

        lines.Add(line);
    }

    private List<LegionMapLineData> GetRoadsOf(int galaxyId) => m_galaxyIdCheckLineDict.GetValueOrDefault(galaxyId) ?? [];

    private void Check(LegionMapLineData line)
    {
        if (line.CheckState())
        {
            m_mapLineObjDict.GetValueOrDefault(line.m_key)?.CheckState();
        }
    }

    private void AddLine(LegionMapLineData line)
    {
        if (DungeonResManager.Instance.GetResGOInstanceByRN(
            "Legion_E_Map_Line_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false) is { } root)
        {
            TransformUtil.SetParent(root.Transform, m_rootTran);
            TransformUtil.SetLayer(root.Transform, m_rootGo!.Layer);
            line.CheckState();
            m_mapLineObjDict[line.m_key] = new LegionMapLine(root, line);
        }
    }
}
