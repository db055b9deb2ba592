using FleetClient;

namespace Orv;

/// <summary>The numbers of a unit and of its devices. <see cref="AttributeComponentSystem"/> fills and reads them.</summary>
public sealed class AttributeComponent : Entity, IAwake, IDestroy
{
    public Dictionary<AttributeTypeEnum, int> Attributes { get; } = [];

    /// <summary>What the world works out itself.</summary>
    public Dictionary<ELocalAttributeType, int> LocalAttributes { get; } = [];

    public Dictionary<(int DeviceId, AttributeTypeEnum Type), int> DeviceAttributes { get; } = [];
}

public sealed class AttributeComponentDestroySystem : DestroySystem<AttributeComponent>
{
    protected override void Destroy(AttributeComponent self)
    {
        self.Attributes.Clear();
        self.LocalAttributes.Clear();
        self.DeviceAttributes.Clear();
    }
}
