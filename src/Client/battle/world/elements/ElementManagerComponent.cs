/*
 * Holds the asteroids and satellites of one battle, while ElementManagerComponentSystem does the
 * work on them. Awake fills elementDatas from the battle's enter message, CreateElement looks an
 * asteroid up there and adds its unit to allElements, and each fixed update tests that list for
 * collisions.
 */
using PB;

namespace Orv;

/// <summary>Asteroids of a battle, and satellites by the entity ids of their devices.</summary>
public sealed class ElementManagerComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Asteroids in order of creation.</summary>
    public List<Unit> allElements { get; } = [];

    /// <summary>
    /// Keyed by entity id. Entries stay after their asteroid is destroyed, until the component
    /// itself is.
    /// </summary>
    public Dictionary<int, FightElement> elementDatas { get; } = [];

    public Dictionary<int, Unit> AllSatellites { get; } = [];
}

public sealed class ElementManagerComponentAwakeSystem : AwakeSystem<ElementManagerComponent>
{
    protected override void Awake(ElementManagerComponent self) => ElementManagerComponentSystem.Awake(self);
}

public sealed class ElementManagerComponentFixedUpdateSystem : FixedUpdateSystem<ElementManagerComponent>
{
    protected override void FixedUpdate(ElementManagerComponent self) => self.CheckElementCollisions();
}

public sealed class ElementManagerComponentDestroySystem : DestroySystem<ElementManagerComponent>
{
    protected override void Destroy(ElementManagerComponent self)
    {
        self.allElements.Clear();
        self.elementDatas.Clear();
        self.AllSatellites.Clear();
    }
}
