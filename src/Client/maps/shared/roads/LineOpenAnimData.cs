namespace FleetClient;

/// <summary>Running animation of a newly opened road.</summary>
/// <param name="startGalaxyId">Galaxy at which the line starts.</param>
/// <param name="endGalaxyId">Galaxy at which the line ends.</param>
public sealed class LineOpenAnimData(int startGalaxyId, int endGalaxyId)
{
    public readonly (int, int) key = RoadOpenAnimations.GetRoadKey(startGalaxyId, endGalaxyId);
    public readonly int startGalaxyId = startGalaxyId;
    public readonly int endGalaxyId = endGalaxyId;

    /// <summary>Seconds since the animation started.</summary>
    public float timeTicks;
}
