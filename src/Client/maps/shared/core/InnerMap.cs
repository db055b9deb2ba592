namespace FleetClient;

/// <summary>
/// Access to the open inner map. The map registers itself when it is built and unregisters when it closes.
/// </summary>
public static class InnerMap
{
    public static IInnerMap? Current { get; set; }

    /// <inheritdoc cref="IInnerMap.DungeonOprState"/>
    public static FleetOprStateEnum OperationState => Current?.DungeonOprState() ?? FleetOprStateEnum.Normal;

    /// <inheritdoc cref="IInnerMap.SelectDFleet"/>
    public static void Select(int entityId) => Current?.SelectDFleet(entityId);
}
