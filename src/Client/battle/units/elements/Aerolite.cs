using Orv;
using PB;

namespace FleetClient;

/// <summary>An asteroid. The battle world shows it.</summary>
public sealed class Aerolite(ElementRData elementRData) : Element(elementRData, EntityType.Orv_Aerolite)
{
    /// <summary>Breaks it up.</summary>
    public void OnDemolition() => MonoBridge.Instance.DestroyElement(EntityId);
}
