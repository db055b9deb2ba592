using Orv;
using PB;

namespace FleetClient;

/// <summary>Asteroid. Displayed by the battle world.</summary>
public sealed class Aerolite(ElementRData elementRData) : Element(elementRData, EntityType.Orv_Aerolite)
{
    /// <summary>Destroys the asteroid with an explosion.</summary>
    public void OnDemolition() => MonoBridge.Instance.DestroyElement(EntityId);
}
