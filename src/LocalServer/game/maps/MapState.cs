using PB;

namespace FleetClient.LocalServer;

/// <summary>Saved state of an inner map.</summary>
public sealed class MapState
{
    public DungeonMap Map = new();
    public List<MapFleet> Fleets = [];

    /// <inheritdoc cref="MapSimulation.Now"/>
    public long Time;

    /// <summary>Maximum distance from the centre at which fleets can fly; 0 for no limit.</summary>
    public int Radius;

    /// <summary>Highest entity id in use by a fleet, ship, map element or piece of cargo.</summary>
    public int LastId;

    public bool AreTeamsEnemies;

    public IEnumerable<DungeonMapElement> Gates =>
        Map.elements.Where(static element => element.type == MapEntityType.GATE);
}
