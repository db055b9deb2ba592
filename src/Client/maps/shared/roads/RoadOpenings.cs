using FleetEngine;

namespace FleetClient;

/// <summary>Roads of a big map that draw themselves, each once while the map is open.</summary>
/// <param name="find">Finds a road by its key. One that isn't drawn yet has its opening wait.</param>
/// <param name="finished">Told of a road's start and end when all of it is there.</param>
public sealed class RoadOpenings(Func<(int, int), IMapLine?> find, Action<int, int> finished)
{
    private const float OPEN_PERFORM_DURATION_TIMES = 1.5f;

    private readonly List<LineOpenAnimData> m_openAnimList = [];
    private readonly HashSet<(int, int)> m_hadPerformDict = [];

    /// <summary>Names a road by its ends, whichever of them comes first.</summary>
    public static (int, int) KeyOf(int galaxyId1, int galaxyId2) =>
        galaxyId1 < galaxyId2 ? (galaxyId1, galaxyId2) : (galaxyId2, galaxyId1);

    public void Add(int startGalaxyId, int endGalaxyId)
    {
        if (m_hadPerformDict.Add(KeyOf(startGalaxyId, endGalaxyId)))
        {
            m_openAnimList.Add(new LineOpenAnimData(startGalaxyId, endGalaxyId));
        }
    }

    public void Tick()
    {
        for (var i = m_openAnimList.Count - 1; i >= 0; i--)
        {
            var opening = m_openAnimList[i];
            if (find(opening.key) is { } line)
            {
                opening.timeTicks += Clock.Delta;
                line.UpdateAnimValue(
                    opening.startGalaxyId, Maths.Clamp01(opening.timeTicks / OPEN_PERFORM_DURATION_TIMES));
                if (opening.timeTicks >= OPEN_PERFORM_DURATION_TIMES)
                {
                    m_openAnimList.RemoveAt(i);
                    finished(opening.startGalaxyId, opening.endGalaxyId);
                }
            }
        }
    }

    public void Clear()
    {
        m_openAnimList.Clear();
        m_hadPerformDict.Clear();
    }
}
