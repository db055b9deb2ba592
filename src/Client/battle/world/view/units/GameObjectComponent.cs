using FleetEngine;

namespace Orv;

/// <summary>What shows a unit of the battle world in the scene. It goes where the unit goes.</summary>
public sealed class GameObjectComponent : Entity, IAwake, IDestroy
{
    /// <summary>None after the end of the unit.</summary>
    public SceneObject? GameObject { get; set; }
}

public sealed class GameObjectDestroySystem : DestroySystem<GameObjectComponent>
{
    protected override void Destroy(GameObjectComponent self)
    {
        if (self.GameObject is { } view)
        {
            self.GetParent<Unit>()?.LeaveTrail();
            GameObjectCompomentSystem.GiveBack(view);
            self.GameObject = null;
        }
    }
}
