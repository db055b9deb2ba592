namespace FleetClient;

/// <summary>
/// The inner map that is open. Its driver sets itself when the map stands and takes itself back when that ends.
/// </summary>
public static class MapDriver
{
    public static IMapDriver? Current { get; set; }

    /// <inheritdoc cref="IMapDriver.DungeonOprState"/>
    public static FleetOprStateEnum OperationState => Current?.DungeonOprState() ?? FleetOprStateEnum.Normal;

    /// <inheritdoc cref="IMapDriver.SelectDFleet"/>
    public static void Select(int entityId) => Current?.SelectDFleet(entityId);
}
