/*
 * Supplies the DungeonGate constructor to the base class, whose Add registers each gate and queues
 * its model.
 */
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

public sealed class DungeonGateManager : ElementManager<DungeonGateManager, DungeonGate>
{
    public DungeonGate? AddDG(DungeonMapElement v) => Add(v);

    protected override DungeonGate CreateElement(SceneObject rootGO, DungeonMapElement record, DungeonElement config) =>
        new(rootGO, record, config);
}
