/*
 * Supplies the DungeonPlanet constructor to the base class, whose Add registers each planet or
 * mine and queues its model.
 */
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

public sealed class DungeonPlanetManager : ElementManager<DungeonPlanetManager, DungeonPlanet>
{
    public DungeonPlanet? AddDP(DungeonMapElement v) => Add(v);

    protected override DungeonPlanet CreateElement(SceneObject rootGO, DungeonMapElement record, DungeonElement config) =>
        new(rootGO, record, config);
}
