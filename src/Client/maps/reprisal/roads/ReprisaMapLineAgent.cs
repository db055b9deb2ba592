using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>The roads of the Reprisal's big map: one for all neighbours of which at least one galaxy is shown.</summary>
public sealed partial class ReprisaMapLineAgent : BaseAgent
{
    /// <summary>The galaxy at the very end draws no roads of its own.</summary>
    private const int FinalGalaxy = 3;

    private readonly Dictionary<(int, int), ReprisalMapLineData> m_mapLineDataDict = [];
    private readonly Dictionary<(int, int), ReprisalMapLine> m_mapLineObjDict = [];

    /// <summary>The roads that a galaxy has.</summary>
    private readonly Dictionary<int, List<(int, int)>> m_galaxyIdCheckLineDict = [];
    private readonly TurnQueue<(int, int)> creation;
    private readonly RoadOpenings openings;

    public ReprisaMapLineAgent()
    {
        creation = new TurnQueue<(int, int)>(AddLine);
        openings = new RoadOpenings(key => m_mapLineObjDict.GetValueOrDefault(key), Model.OnOpenPerformFinished);
    }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public static (int, int) GetLineKeys(int galaxyId1, int galaxyId2) => RoadOpenings.KeyOf(galaxyId1, galaxyId2);

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ReprisaMapLineAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Learns which galaxies are connected, and looks at the roads that are there already.</summary>
    public void InitLineData(ReprisalMapGalaxyAgent? agent)
    {
        if (agent is null)
        {
            return;
        }

        foreach (var line in m_mapLineDataDict.Values)
        {
            Check(line);
        }

        var galaxies = new List<ReprisalMapGalaxyData>();
        agent.GetAllMapGalaxyData(galaxies);
        foreach (var galaxy in galaxies)
        {
            foreach (var neighbour in galaxy.m_connectGalaxyList ?? [])
            {
                if (neighbour != galaxy.m_galaxyId)
                {
                    AddRoad(galaxy.m_locationData, neighbour);
                }
            }
        }

        isInitNet = true;
        if (isNeedPerformAfterNet)
        {
            PlayOpenPerform();
        }
    }

    /// <summary>A galaxy is there, so its roads come next.</summary>
    public void OnGalaxyObjCreateFinish(int galaxyId)
    {
        if (ReprisalGalaxyCategory.Instance?.Get(galaxyId) is { galaxyType: not FinalGalaxy })
        {
            foreach (var key in m_galaxyIdCheckLineDict.GetValueOrDefault(galaxyId) ?? [])
            {
                if (!m_mapLineObjDict.ContainsKey(key))
                {
                    creation.Add(key);
                }
            }
        }
    }

    /// <summary>The player has got farther in a galaxy, which may open the roads there.</summary>
    public void UpdateData(int galaxyId)
    {
        foreach (var key in m_galaxyIdCheckLineDict.GetValueOrDefault(galaxyId) ?? [])
        {
            Check(m_mapLineDataDict[key]);
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            openings.Tick();
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            creation.Clear();
            openings.Clear();
            m_mapLineDataDict.Clear();
            m_mapLineObjDict.Clear();
            m_galaxyIdCheckLineDict.Clear();
            DestroyRootGO();
            (isInitNet, isNeedPerformAfterNet, m_isInit) = (false, false, false);
        }
    }

    /// <summary>Two galaxies have one road, also when both name each other.</summary>
    private void AddRoad(ReprisalMapGalaxyLocationData star, int neighbour)
    {
        if (!Model.TryGetGalaxyLocationDataById(neighbour, out var end))
        {
            Logger.LogErrorUnlimited(
                $"#doc # 请策划检查 查找相邻星系连线 {nameof(ReprisaMapLineAgent)} 不存在 key = {neighbour}");
            return;
        }

        var key = GetLineKeys(star.m_galaxyId, neighbour);
        if (!m_mapLineDataDict.ContainsKey(key))
        {
            m_mapLineDataDict[key] = new ReprisalMapLineData(key, star, end);
            AddEnd(star.m_galaxyId, key);
            AddEnd(neighbour, key);
        }
    }

    private void AddEnd(int galaxyId, (int, int) key)
    {
        if (!m_galaxyIdCheckLineDict.TryGetValue(galaxyId, out var keys))
        {
            m_galaxyIdCheckLineDict[galaxyId] = keys = [];
        }

        keys.Add(key);
    }

    private void Check(ReprisalMapLineData line)
    {
        if (line.CheckState())
        {
            m_mapLineObjDict.GetValueOrDefault(line.m_key)?.CheckState();
        }
    }

    private void AddLine((int, int) key)
    {
        if (m_mapLineDataDict.TryGetValue(key, out var line) && DungeonResManager.Instance.GetResGOInstanceByRN(
            ResDefine.RP_Reprisal_Map_Line_Pre, ResPathTypeEnum.ReprisalMisc, isFoe: false) is { } root)
        {
            TransformUtil.SetParent(root.Transform, m_rootTran);
            TransformUtil.SetLayer(root.Transform, Define.LayerIntBattle);
            m_mapLineObjDict[key] = new ReprisalMapLine(root, line);
        }
    }
}
