using FleetEngine;

namespace Orv;

/// <summary>Scene object that displays a unit of the battle world and follows its position.</summary>
public sealed class GameObjectComponent : Entity, IAwake, IDestroy
{
    /// <summary>The displayed scene object. Null after the end of the unit.</summary>
    public SceneObject? GameObject { get; set; }
}

public sealed class GameObjectDestroySystem : DestroySystem<GameObjectComponent>
{
    protected override void Destroy(GameObjectComponent self)
    {
        if (self.GameObject is { } view)
        {
            self.GetParent<Unit>()?.DetachTrail();
            GameObjectCompomentSystem.Release(view);
            self.GameObject = null;
        }
    }
}
