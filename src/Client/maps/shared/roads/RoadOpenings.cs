using FleetEngine;

namespace FleetClient;

/// <summary>Animations of newly opened roads on a big map. Each road is animated once while the map is open.</summary>
/// <param name="find">Finds a road by its key. The animation waits while this returns null.</param>
/// <param name="finished">Called with the start and end galaxy when an animation has finished.</param>
public sealed class RoadOpenings(Func<(int, int), IMapLine?> find, Action<int, int> finished)
{
    private const float OPEN_PERFORM_DURATION_TIMES = 1.5f;

    private readonly List<LineOpenAnimData> m_openAnimList = [];
    private readonly HashSet<(int, int)> m_hadPerformDict = [];

    /// <summary>Key of a road, the same for both orders of its ends.</summary>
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
