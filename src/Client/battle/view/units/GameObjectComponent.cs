using FleetEngine;

namespace Orv;

/// <summary>What shows a unit of the battle world in the scene.</summary>
public sealed class GameObjectComponent : Entity, IAwake, IDestroy
{
    public SceneObject? GameObject { get; set; }
}
