using PB;

namespace FleetClient.LocalServer;

/// <summary>Where a fleet flies inside a galaxy: after an enemy, to an element, or else to a place.</summary>
internal sealed class LegionGoal
{
    public DungeonPos? Place;
    public int ElementId;
    public int EnemyId;

    public static LegionGoal Of(DungeonPos? place, int elementId, int enemyId) =>
        new() { Place = place, ElementId = elementId, EnemyId = enemyId };
}
