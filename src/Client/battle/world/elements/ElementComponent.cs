using PB;

namespace Orv;

/// <summary>Asteroid that moves in a straight line until it is destroyed.</summary>
public sealed class ElementComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public FightElement? FightElement { get; set; }

    /// <summary>Ships already hit. Each ship is hit only once.</summary>
    public Dictionary<long, Unit> hitRecords { get; } = [];

    public bool isStartMove { get; set; }

    /// <summary>Speed in units per second.</summary>
    public float curSpeed { get; set; }

    public float cumulativeMoveDis { get; set; }

    /// <summary>Distance after which the asteroid is destroyed.</summary>
    public float lifeDis { get; set; }
}

public sealed class ElementComponentFixedUpdateSystem : FixedUpdateSystem<ElementComponent>
{
    protected override void FixedUpdate(ElementComponent self) => self.UpdateMove();
}

public sealed class ElementComponentDestroySystem : DestroySystem<ElementComponent>
{
    protected override void Destroy(ElementComponent self)
    {
        self.FightElement = null;
        self.hitRecords.Clear();
    }
}
