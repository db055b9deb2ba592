namespace FleetClient;

/// <summary>Roads of a big map: the data of all roads, and the objects of the visible ones.</summary>
public abstract class MapLineAgent<TData, TLine> : BigMapAgent
    where TData : class, IMapLineData
    where TLine : class, IMapLine
{
    protected readonly Dictionary<(int, int), TData> m_mapLineDataDict = [];
    protected readonly Dictionary<(int, int), TLine> m_mapLineObjDict = [];
    protected readonly RoadOpenAnimations roadAnimations;

    /// <summary>Roads by galaxy id.</summary>
    private readonly Dictionary<int, List<TData>> m_galaxyIdCheckLineDict = [];

    /// <param name="opened">Called with the start and end galaxy when the animation of a road has finished.</param>
    protected MapLineAgent(Action<int, int> opened) =>
        roadAnimations = new RoadOpenAnimations(key => m_mapLineObjDict.GetValueOrDefault(key), opened);

    public override void Update()
    {
        if (m_isInit)
        {
            roadAnimations.Tick();
        }
    }

    public override void Destroy()
    {
        m_mapLineDataDict.Clear();
        m_mapLineObjDict.Clear();
        m_galaxyIdCheckLineDict.Clear();
        roadAnimations.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    /// <summary>Adds a road. Ignored if the two galaxies already have one, as both may list each other.</summary>
    protected void AddRoad(TData line)
    {
        if (m_mapLineDataDict.TryAdd(line.m_key, line))
        {
            AddLineToGalaxy(line.m_key.Item1, line);
            AddLineToGalaxy(line.m_key.Item2, line);
        }
    }

    protected List<TData> GetRoadsOf(int galaxyId) => m_galaxyIdCheckLineDict.GetValueOrDefault(galaxyId) ?? [];

    /// <summary>Updates the state of some roads and redraws those that have changed.</summary>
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

    private void AddLineToGalaxy(int galaxyId, TData line)
    {
        if (!m_galaxyIdCheckLineDict.TryGetValue(galaxyId, out var lines))
        {
            m_galaxyIdCheckLineDict[galaxyId] = lines = [];
        }

        lines.Add(line);
    }
}
