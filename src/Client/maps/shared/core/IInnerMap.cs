namespace FleetClient;

/// <summary>The open inner map, as used by the code that all inner maps share.</summary>
public interface IInnerMap
{
    /// <summary>Current command mode of the selected fleet; Normal if no fleet is selected.</summary>
    FleetOprStateEnum DungeonOprState();

    /// <summary>Selects an entity on the map. An unknown id clears the selection.</summary>
    void SelectDFleet(int fleetId);
}
