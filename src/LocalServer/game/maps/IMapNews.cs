using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Hears what happens on an inner map. Each kind of map puts it into messages of its own, and knows what a victory is
/// worth there. The records go on changing, so they are to be written down at once.
/// </summary>
public interface IMapNews
{
    /// <summary>
    /// Fleets have changed. A fight is told by three of these, with both fleets in them: FIGHT_BEGIN, FIGHT_RESULT and
    /// FIGHT_SHOW_END.
    /// </summary>
    void Tell(UpdateFleets change);

    void Tell(UpdateMapElements change);

    /// <summary>Two fleets meet. Whoever fights it out calls <see cref="MapRun.Decide"/>, at any time later.</summary>
    void Fight(MapFleet left, MapFleet right);

    /// <summary>A fleet has been beaten and is no longer there.</summary>
    /// <param name="winner">None when both have fallen.</param>
    void Lose(MapFleet loser, MapFleet? winner);

    /// <summary>A fleet has gone through its gate, with all that it has on board.</summary>
    void Return(MapFleet fleet);
}
