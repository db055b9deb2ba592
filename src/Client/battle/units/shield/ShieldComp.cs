using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>The shield of a ship. What is left of it stands with the ship.</summary>
public sealed class ShieldComp(Spaceship ownerSP, long roleId, int parentEI, int entityId)
    : CombatUnit(roleId, ownerSP.m_campId, ownerSP.m_roleType, parentEI, entityId, EntityType.Orv_Shield)
{
    public void OpenOrClose(bool isOpen, bool isPlayAnim)
    {
    }

    public void Break()
    {
    }

    /// <summary>Shows a ripple where it was hit.</summary>
    public void TriggerShieldHitted(Vector3 pos)
    {
    }

    /// <summary>Shows a ripple anywhere.</summary>
    public void Triger()
    {
    }

    public void SetMatDisintegValue(float value)
    {
    }

    public bool IsOpenning() => false;

    public float GetRadius() => 0;

    /// <param name="expires">When it closes by itself, in milliseconds of the battle clock.</param>
    public void StartTW(long expires)
    {
    }

    public void ForceOpenShield(FightShield fightShield)
    {
    }
}
