namespace FleetClient;

/// <summary>The roads of a big map: which galaxies are connected, and what is drawn of that.</summary>
public abstract class MapLineAgent<TData, TLine> : BigMapAgent
    where TData : class, IMapLineData
    where TLine : class, IMapLine
{
    protected readonly Dictionary<(int, int), TData> m_mapLineDataDict = [];
    protected readonly Dictionary<(int, int), TLine> m_mapLineObjDict = [];
    protected readonly RoadOpenings openings;

    /// <summary>The roads that a galaxy has.</summary>
    private readonly Dictionary<int, List<TData>> m_galaxyIdCheckLineDict = [];

    /// <param name="opened">Told of a road's start and end when it has drawn itself.</param>
    protected MapLineAgent(Action<int, int> opened) =>
        openings = new RoadOpenings(key => m_mapLineObjDict.GetValueOrDefault(key), opened);

    public override void Update()
    {
        if (m_isInit)
        {
            openings.Tick();
        }
    }

    public override void Destroy()
    {
        m_mapLineDataDict.Clear();
        m_mapLineObjDict.Clear();
        m_galaxyIdCheckLineDict.Clear();
        openings.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    /// <summary>Two galaxies have one road, also when both name each other.</summary>
    protected void AddRoad(TData line)
    {
        if (m_mapLineDataDict.TryAdd(line.m_key, line))
        {
            AddEnd(line.m_key.Item1, line);
            AddEnd(line.m_key.Item2, line);
        }
    }

    protected List<TData> GetRoadsOf(int galaxyId) => m_galaxyIdCheckLineDict.GetValueOrDefault(galaxyId) ?? [];

    /// <summary>Asks the model about some roads, and draws anew what has changed.</summary>
    protected void Check(IEnumerable<TData> lines)
    {
        foreach (var line in lines)
        {
            if (line.CheckState())
            {
                m_mapLineObjDict.GetValueOrDefault(line.m_key)?.CheckState();
            }
        }
    }

    private void AddEnd(int galaxyId, TData line)
    {
        if (!m_galaxyIdCheckLineDict.TryGetValue(galaxyId, out var lines))
        {
            m_galaxyIdCheckLineDict[galaxyId] = lines = [];
        }

        lines.Add(line);
    }
}
