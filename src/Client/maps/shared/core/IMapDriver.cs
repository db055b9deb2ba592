namespace FleetClient;

/// <summary>Whoever runs an inner map, as the parts that all inner maps share know it.</summary>
public interface IMapDriver
{
    /// <summary>What the player has the selected fleet do; Normal without one.</summary>
    FleetOprStateEnum DungeonOprState();

    /// <summary>Chooses what stands on the map; an unknown id deselects everything.</summary>
    void SelectDFleet(int dFleetEI);
}
