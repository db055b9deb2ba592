using FleetEngine;

namespace FleetClient;

/// <summary>Animations of newly opened roads on a big map. Each road is animated once while the map is open.</summary>
/// <param name="find">Finds a road by its key. The animation waits while this returns null.</param>
/// <param name="finished">Called with the start and end galaxy when an animation has finished.</param>
public sealed class RoadOpenAnimations(Func<(int, int), IMapLine?> find, Action<int, int> finished)
{
    private const float AnimationSeconds = 1.5f;

    private readonly List<LineOpenAnimData> m_runningAnimations = [];
    private readonly HashSet<(int, int)> m_animatedRoads = [];

    /// <summary>Key of a road, the same for both orders of its ends.</summary>
    public static (int, int) GetRoadKey(int galaxyId1, int galaxyId2) =>
        galaxyId1 < galaxyId2 ? (galaxyId1, galaxyId2) : (galaxyId2, galaxyId1);

    public void Add(int startGalaxyId, int endGalaxyId)
    {
        if (m_animatedRoads.Add(GetRoadKey(startGalaxyId, endGalaxyId)))
        {
            m_runningAnimations.Add(new LineOpenAnimData(startGalaxyId, endGalaxyId));
        }
    }

    public void Tick()
    {
        for (var i = m_runningAnimations.Count - 1; i >= 0; i--)
        {
            var animation = m_runningAnimations[i];
            if (find(animation.key) is { } line)
            {
                animation.timeTicks += Clock.Delta;
                line.UpdateAnimValue(animation.startGalaxyId, Maths.Clamp01(animation.timeTicks / AnimationSeconds));
                if (animation.timeTicks >= AnimationSeconds)
                {
                    m_runningAnimations.RemoveAt(i);
                    finished(animation.startGalaxyId, animation.endGalaxyId);
                }
            }
        }
    }

    public void Clear()
    {
        m_runningAnimations.Clear();
        m_animatedRoads.Clear();
    }
}
