using FleetClient;

namespace Orv;

/// <summary>Attributes of a unit and its devices. <see cref="AttributeComponentSystem"/> sets and reads them.</summary>
public sealed class AttributeComponent : Entity, IAwake, IDestroy
{
    public Dictionary<AttributeTypeEnum, int> Attributes { get; } = [];

    /// <summary>Attributes that the battle world calculates.</summary>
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
