using System.Numerics;

namespace FleetClient;

/// <summary>
/// Galaxies of a big map: the data of all galaxies, and the objects of the visible ones, which are created one by one.
/// </summary>
public abstract class MapGalaxyAgent<TData, TGalaxy> : BigMapAgent
    where TData : class, IMapGalaxyData
    where TGalaxy : MapGalaxy
{
    protected readonly Dictionary<int, TData> m_mapGalaxyDataDict = [];
    protected readonly Dictionary<int, TGalaxy> m_mapGalaxyObjDict = [];
    private readonly Dictionary<(int Row, int Column), TData> m_mapIdxGalaxyDataDict = [];
    private readonly StaggeredQueue<int> creationQueue;

    protected MapGalaxyAgent() => creationQueue = new StaggeredQueue<int>(AddGalaxy);

    public void OnGalaxyOpenPerformFinished(int galaxyId) =>
        m_mapGalaxyObjDict.GetValueOrDefault(galaxyId)?.OnOpenPerformFinished();

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        creationQueue.Clear();
        foreach (var galaxy in m_mapGalaxyObjDict.Values)
        {
            galaxy.Destroy();
        }

        m_mapIdxGalaxyDataDict.Clear();
        m_mapGalaxyDataDict.Clear();
        m_mapGalaxyObjDict.Clear();
        DestroyRootGO();
        m_isInit = false;
    }

    public TData? GetMapGalaxyData(int galaxyId) => m_mapGalaxyDataDict.GetValueOrDefault(galaxyId);

    /// <summary>World position of a galaxy; zero if the galaxy is unknown.</summary>
    public Vector3 GetMapGalaxyPosition(int galaxyId) => GetMapGalaxyData(galaxyId)?.m_position ?? default;

    /// <inheritdoc cref="GetMapGalaxyPosition(int)"/>
    public Vector3 GetMapGalaxyPosition(int row, int col) =>
        m_mapIdxGalaxyDataDict.GetValueOrDefault((row, col))?.m_position ?? default;

    /// <summary>Appends all galaxies to a list.</summary>
    /// <returns>Number of galaxies.</returns>
    public int GetAllMapGalaxyData(List<TData>? outList)
    {
        outList?.AddRange(m_mapGalaxyDataDict.Values);
        return m_mapGalaxyDataDict.Count;
    }

    protected void AddGalaxyData(TData galaxy)
    {
        m_mapIdxGalaxyDataDict[(galaxy.m_row, galaxy.m_col)] = galaxy;
        m_mapGalaxyDataDict[galaxy.m_galaxyId] = galaxy;
    }

    /// <summary>Queues the creation of a galaxy's object.</summary>
    protected void QueueCreation(int galaxyId) => creationQueue.Add(galaxyId);

    /// <summary>Replaces the list's content by the ids of the galaxies whose objects were created.</summary>
    /// <returns>The list, or a new one if it was null.</returns>
    protected List<int> FillShownGalaxyIds(List<int>? outList)
    {
        outList ??= [];
        outList.Clear();
        outList.AddRange(m_mapGalaxyObjDict.Keys);
        return outList;
    }

    /// <summary>Creates the object of a galaxy. Null if it can't be shown.</summary>
    protected abstract TGalaxy? CreateGalaxy(TData data);

    /// <summary>Called when the object of a galaxy was created.</summary>
    protected abstract void OnGalaxyCreated(int galaxyId);

    private void AddGalaxy(int galaxyId)
    {
        if (GetMapGalaxyData(galaxyId) is { } data && !m_mapGalaxyObjDict.ContainsKey(galaxyId)
            && CreateGalaxy(data) is { } galaxy)
        {
            (galaxy.LocalScale, galaxy.Position) = (new Vector3(data.m_modelScale), data.m_position);
            m_mapGalaxyObjDict[galaxyId] = galaxy;
            DEntityManager.Instance.Add(galaxy);
            OnGalaxyCreated(galaxyId);
        }
    }
}
