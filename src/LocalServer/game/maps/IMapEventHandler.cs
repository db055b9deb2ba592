using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Callbacks of an inner map. Each game mode sends its own messages and decides what a victory is worth. Serialise the
/// records within the call, because the map keeps changing them.
/// </summary>
public interface IMapEventHandler
{
    /// <summary>
    /// Fleets have changed. A fight causes three of these calls, each with both fleets:
    /// FIGHT_BEGIN, FIGHT_RESULT and FIGHT_SHOW_END.
    /// </summary>
    void OnFleetsChanged(UpdateFleets change);

    void OnMapElementsChanged(UpdateMapElements change);

    /// <summary>
    /// Two fleets have met. The implementation decides the fight and passes the result to <see
    /// cref="MapSimulation.ApplyFightResult"/>,
    /// at any later time.
    /// </summary>
    void OnFleetsMet(MapFleet left, MapFleet right);

    /// <summary>A fleet was destroyed and is already removed from the map.</summary>
    /// <param name="winner">The fleet that destroyed it. May be destroyed, too.</param>
    void OnFleetDestroyed(MapFleet loser, MapFleet winner);

    /// <summary>A fleet has gone home through its gate, with its cargo.</summary>
    void OnFleetReturned(MapFleet fleet);
}
