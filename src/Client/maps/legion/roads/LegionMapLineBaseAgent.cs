namespace FleetClient;

/// <summary>Roads of the big map. Creates one per frame, as soon as both of its galaxies are visible.</summary>
/// <param name="isNeedAnyGalaxyUnlock">True to show only roads with at least one reachable galaxy.</param>
public sealed class LegionMapLineBaseAgent(bool isNeedAnyGalaxyUnlock)
    : MapLineAgent<LegionMapLineData, LegionMapLine>(Model.OnOpenPerformFinished)
{
    private readonly HashSet<int> m_galaxyIdCreatedSet = [];
    private readonly Queue<LegionMapLineData> m_waitCreateDataQueue = new();

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>The root's layer: it changes when all roads are hidden, and new ones must be hidden too.</summary>
    protected override int Layer => m_rootGo!.Layer;

    public (int, int) GetLineKeys(int galaxyId1, int galaxyId2) => RoadOpenAnimations.GetRoadKey(galaxyId1, galaxyId2);

    /// <summary>Creates the data of all roads from the galaxies' connections.</summary>
    public void InitLineData(LegionMapGalaxyBaseAgent? agent)
    {
        if (agent is null)
        {
            return;
        }

        var galaxies = new List<LegionMapGalaxyDataBase>();
        agent.GetAllMapGalaxyData(galaxies);
        foreach (var galaxy in galaxies)
        {
            foreach (var otherId in galaxy.m_connectGalaxyList ?? [])
            {
                if (otherId != galaxy.m_galaxyId && agent.GetMapGalaxyData(otherId) is { } end)
                {
                    AddRoad(new LegionMapLineData(galaxy.m_locationData, end.m_locationData));
                }
            }
        }
    }

    /// <summary>Updates all roads from the server's data.</summary>
    public void InitAllLineData()
    {
        Check(m_mapLineDataDict.Values);
        m_galaxyIdCreatedSet.ToList().ForEach(OnGalaxyObjCreateFinish);
    }

    /// <summary>Updates the roads of a galaxy. Call when the galaxy has changed.</summary>
    public void UpdateData(LegionMapGalaxyDataBase? galaxyData)
    {
        if (galaxyData is { m_isReachable: true })
        {
            Check(GetRoadsOf(galaxyData.m_galaxyId));
        }
    }

    /// <summary>
    /// Queues the roads of a galaxy whose other end is visible too. Call when the galaxy has appeared or its area was unlocked.
    /// </summary>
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

    /// <summary>Hides the roads at zoom step 3, where only areas are drawn.</summary>
    public void UpdateCameraZoom(int zoomStep) => m_rootTran?.SetVisibleByLayer(zoomStep < 3);

    public override void Update()
    {
        if (m_isInit && m_waitCreateDataQueue.TryDequeue(out var line))
        {
            AddLine(line);
        }

        base.Update();
    }

    public override void Destroy()
    {
        m_galaxyIdCreatedSet.Clear();
        m_waitCreateDataQueue.Clear();
        base.Destroy();
    }

    /// <summary>Starts all pending road animations. Those whose road has no object yet begin when it is created.</summary>
    public void PlayOpenPerform()
    {
        if (!Model.IsNeedOpenPerform())
        {
            return;
        }

        List<int> startIds = [], endIds = [];
        Model.TryGetNewOpenPassData(startIds, endIds);
        foreach (var startId in startIds)
        {
            foreach (var endId in endIds)
            {
                if (m_mapLineDataDict.ContainsKey(RoadOpenAnimations.GetRoadKey(startId, endId)))
                {
                    roadAnimations.Add(startId, endId);
                }
            }
        }
    }

    /// <summary>Lets all roads open again with an animation. Call when another war starts.</summary>
    public void ClearRoadAnimations() => roadAnimations.Clear();

    private void AddLine(LegionMapLineData line)
    {
        if (CreateInstance("Legion_E_Map_Line_Pre", ResPathTypeEnum.LegionEMisc) is { } root)
        {
            line.CheckState();
            m_mapLineObjDict[line.m_key] = new LegionMapLine(root, line);
        }
    }
}
