namespace FleetClient;

/// <summary>A road that draws itself.</summary>
/// <param name="startGalaxyId">The end that it begins at.</param>
/// <param name="endGalaxyId">The end that it goes to.</param>
public sealed class LineOpenAnimData(int startGalaxyId, int endGalaxyId)
{
    public readonly (int, int) key = RoadOpenings.KeyOf(startGalaxyId, endGalaxyId);
    public readonly int startGalaxyId = startGalaxyId;
    public readonly int endGalaxyId = endGalaxyId;

    /// <summary>Seconds since it began.</summary>
    public float timeTicks;
}
