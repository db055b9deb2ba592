using Orv.Config;

namespace FleetClient;

/// <summary>The roads of the Reprisal's big map: one for all neighbours of which at least one galaxy is shown.</summary>
public sealed partial class ReprisaMapLineAgent : MapLineAgent<ReprisalMapLineData, ReprisalMapLine>
{
    /// <summary>The galaxy at the very end draws no roads of its own.</summary>
    private const int FinalGalaxy = 3;

    private readonly StaggeredQueue<ReprisalMapLineData> creation;

    public ReprisaMapLineAgent()
        : base(Model.OnOpenPerformFinished) => creation = new StaggeredQueue<ReprisalMapLineData>(AddLine);

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public static (int, int) GetLineKeys(int galaxyId1, int galaxyId2) => RoadOpenings.KeyOf(galaxyId1, galaxyId2);

    /// <summary>Learns which galaxies are connected, and looks at the roads that are there already.</summary>
    public void InitLineData(ReprisalMapGalaxyAgent? agent)
    {
        if (agent is null)
        {
            return;
        }

        Check(m_mapLineDataDict.Values);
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
            foreach (var line in GetRoadsOf(galaxyId))
            {
                if (!m_mapLineObjDict.ContainsKey(line.m_key))
                {
                    creation.Add(line);
                }
            }
        }
    }

    /// <summary>The player has got farther in a galaxy, which may open the roads there.</summary>
    public void UpdateData(int galaxyId) => Check(GetRoadsOf(galaxyId));

    public override void Destroy()
    {
        creation.Clear();
        base.Destroy();
        (isInitNet, isNeedPerformAfterNet) = (false, false);
    }

    private void AddRoad(ReprisalMapGalaxyLocationData star, int neighbour)
    {
        if (!Model.TryGetGalaxyLocationDataById(neighbour, out var end))
        {
            Logger.LogErrorUnlimited(
                $"#doc # 请策划检查 查找相邻星系连线 {nameof(ReprisaMapLineAgent)} 不存在 key = {neighbour}");
            return;
        }

        AddRoad(new ReprisalMapLineData(GetLineKeys(star.m_galaxyId, neighbour), star, end));
    }

    private void AddLine(ReprisalMapLineData line)
    {
        if (Make(ResDefine.RP_Reprisal_Map_Line_Pre, ResPathTypeEnum.ReprisalMisc) is { } root)
        {
            m_mapLineObjDict[line.m_key] = new ReprisalMapLine(root, line);
        }
    }
}
