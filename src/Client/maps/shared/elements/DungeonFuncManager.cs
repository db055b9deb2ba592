/*
 * Builds a DungeonFunc for each record that AddDF hands to ElementManager, whose Add may return
 * null.
 */
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

public sealed class DungeonFuncManager : ElementManager<DungeonFuncManager, DungeonFunc>
{
    public DungeonFunc? AddDF(DungeonMapElement v) => Add(v);

    protected override DungeonFunc CreateElement(SceneObject rootGO, DungeonMapElement record, DungeonElement config) =>
        new(rootGO, record, config);
}
