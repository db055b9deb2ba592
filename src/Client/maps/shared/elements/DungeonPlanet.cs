using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>A planet with goods to load, or a mine that is shown as one.</summary>
public sealed class DungeonPlanet(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, MapEntityType.RESOURCE);
