using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>A black market.</summary>
public sealed class DungeonFunc(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, MapEntityType.BLACK_MARKET);
