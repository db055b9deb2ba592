using PB;

namespace FleetClient.LocalServer;

/// <summary>Everything about an inner map that has to outlive the program.</summary>
public sealed class MapState
{
    public DungeonMap Map = new();
    public List<MapFleet> Fleets = [];

    /// <summary>How far from the middle one can fly; 0 without a border.</summary>
    public int Radius;

    /// <summary>The highest number that a fleet, a ship, an element or a piece of goods has.</summary>
    public int LastId;

    /// <summary>Whether fleets of different teams are enemies.</summary>
    public bool AreTeamsEnemies;

    public IEnumerable<DungeonMapElement> Gates =>
        Map.elements.Where(static element => element.type == MapEntityType.GATE);
}
