using PB;

namespace Orv;

/// <summary>An asteroid that drifts straight on until it breaks up.</summary>
public sealed class ElementComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public FightElement? FightElement { get; set; }

    /// <summary>The ships that it has hit. It hits each once.</summary>
    public Dictionary<long, Unit> hitRecords { get; } = [];

    public bool isStartMove { get; set; }

    /// <summary>Units a second.</summary>
    public float curSpeed { get; set; }

    public float cumulativeMoveDis { get; set; }

    /// <summary>How far it comes.</summary>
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
