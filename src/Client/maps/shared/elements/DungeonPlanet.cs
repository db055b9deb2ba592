using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>A planet with resources to collect. Mines also use this class.</summary>
public sealed class DungeonPlanet(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, MapEntityType.RESOURCE);
