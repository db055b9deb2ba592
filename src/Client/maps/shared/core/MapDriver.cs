namespace FleetClient;

/// <summary>
/// Access to the open inner map. The map registers itself when it is built and unregisters when it closes.
/// </summary>
public static class MapDriver
{
    public static IMapDriver? Current { get; set; }

    /// <inheritdoc cref="IMapDriver.DungeonOprState"/>
    public static FleetOprStateEnum OperationState => Current?.DungeonOprState() ?? FleetOprStateEnum.Normal;

    /// <inheritdoc cref="IMapDriver.SelectDFleet"/>
    public static void Select(int entityId) => Current?.SelectDFleet(entityId);
}
