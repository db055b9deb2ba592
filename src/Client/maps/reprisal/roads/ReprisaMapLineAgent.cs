using Orv.Config;

namespace FleetClient;

/// <summary>Roads of the Reprisal's big map, between neighbours of which at least one is visible.</summary>
public sealed class ReprisaMapLineAgent : MapLineAgent<ReprisalMapLineData, ReprisalMapLine>
{
    /// <summary>Galaxy type of the final boss, which creates no roads of its own.</summary>
    private const int FinalBossType = 3;

    private readonly StaggeredQueue<ReprisalMapLineData> creationQueue;
    private bool hasServerData;

    /// <summary>True if the scripts asked for the road animations before the server had sent the map.</summary>
    private bool isAnimationPending;

    public ReprisaMapLineAgent()
        : base(Model.OnOpenPerformFinished) => creationQueue = new StaggeredQueue<ReprisalMapLineData>(AddLine);

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public static (int, int) GetLineKeys(int galaxyId1, int galaxyId2) => RoadOpenAnimations.GetRoadKey(galaxyId1, galaxyId2);

    /// <summary>Creates the data of all roads from the galaxies' connections, and updates existing roads.</summary>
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
            foreach (var neighbourId in galaxy.m_connectGalaxyList ?? [])
            {
                if (neighbourId != galaxy.m_galaxyId)
                {
                    AddRoad(galaxy.m_locationData, neighbourId);
                }
            }
        }

        hasServerData = true;
        if (isAnimationPending)
        {
            PlayOpenPerform();
        }
    }

    /// <summary>Queues the roads of a galaxy that has appeared.</summary>
    public void OnGalaxyObjCreateFinish(int galaxyId)
    {
        if (ReprisalGalaxyCategory.Instance?.Get(galaxyId) is { galaxyType: not FinalBossType })
        {
            foreach (var line in GetRoadsOf(galaxyId))
            {
                if (!m_mapLineObjDict.ContainsKey(line.m_key))
                {
                    creationQueue.Add(line);
                }
            }
        }
    }

    /// <summary>Updates the roads of a galaxy. Call when the player has made progress there.</summary>
    public void UpdateData(int galaxyId) => Check(GetRoadsOf(galaxyId));

    public override void Destroy()
    {
        creationQueue.Clear();
        base.Destroy();
        (hasServerData, isAnimationPending) = (false, false);
    }

    /// <summary>Starts all pending road animations. Those whose road has no object yet begin when it is created.</summary>
    public void PlayOpenPerform()
    {
        isAnimationPending = !hasServerData;
        if (!hasServerData || !Model.IsNeedOpenPerform())
        {
            return;
        }

        List<int> passedIds = [], waitingIds = [];
        Model.TryGetNewOpenPassData(passedIds, waitingIds);
        foreach (var galaxyId in passedIds)
        {
            foreach (var neighbourId in ReprisalGalaxyCategory.Instance?.Get(galaxyId)?.connectGalaxyList ?? [])
            {
                if (waitingIds.Contains(neighbourId) && Model.IsGalaxyUnlock(neighbourId))
                {
                    roadAnimations.Add(galaxyId, neighbourId);
                }
            }
        }
    }

    private void AddRoad(ReprisalMapGalaxyLocationData star, int neighbourId)
    {
        if (!Model.TryGetGalaxyLocationDataById(neighbourId, out var end))
        {
            Logger.LogErrorUnlimited(
                $"#doc # 请策划检查 查找相邻星系连线 {nameof(ReprisaMapLineAgent)} 不存在 key = {neighbourId}");
            return;
        }

        AddRoad(new ReprisalMapLineData(GetLineKeys(star.m_galaxyId, neighbourId), star, end));
    }

    private void AddLine(ReprisalMapLineData line)
    {
        if (CreateInstance(ResDefine.RP_Reprisal_Map_Line_Pre, ResPathTypeEnum.ReprisalMisc) is { } root)
        {
            m_mapLineObjDict[line.m_key] = new ReprisalMapLine(root, line);
        }
    }
}
