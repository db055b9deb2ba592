using PB;

namespace FleetClient.LocalServer;

/// <summary>Destination of a fleet inside a galaxy: an enemy fleet, a map element or a point.</summary>
internal sealed class FleetDestination
{
    public DungeonPos? Place;
    public int ElementId;
    public int EnemyId;

    public static FleetDestination Create(DungeonPos? position, int elementId, int enemyId) =>
        position is null || (float.IsFinite(position.x) && float.IsFinite(position.y))
            ? new() { Place = position, ElementId = elementId, EnemyId = enemyId }
            : throw new RequestRejectedException("无法飞往那里。");
}
