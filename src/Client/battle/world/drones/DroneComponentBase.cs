using FleetClient;

namespace Orv;

/// <summary>Base class of drone components, with access to the drone's data.</summary>
public abstract class DroneComponentBase : Entity
{
    public Unit? Unit => GetParent<Unit>();

    public DroneComponent? DroneComponent => Unit?.GetComponent<DroneComponent>();

    public AttributeComponent? AttributeComponent => Unit?.GetComponent<AttributeComponent>();

    public Spaceship? OwnerSP => DroneComponent?.OwnerSP;

    protected internal int GetAttribute(AttributeTypeEnum type) => AttributeComponent?.GetAttributeByType(type) ?? 0;
}
