/*
 * Sets a local attribute on the ship in Init and clears it in Destroy, raising
 * ForbiddenTransitionChanged after each change so that listeners can read the new value.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Prevents the ship from jumping, which also blocks its retreat.</summary>
public sealed class SPForbiddenTransitionBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerUnit, BuffRData buffRData)
    {
        base.Init(ownerUnit, buffRData);
        SetJumpForbidden(true);
    }

    public override void Destroy()
    {
        if (!App.IsQuitting)
        {
            // Must precede base.Destroy, which clears the owner. A second Destroy then finds no
            // ship and changes nothing.
            SetJumpForbidden(false);
        }

        base.Destroy();
    }

    private void SetJumpForbidden(bool isForbidden)
    {
        if (m_ownerCU is Spaceship ship)
        {
            ship.SetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition, isForbidden ? 1 : 0);
            BattleEvents.ForbiddenTransitionChanged.Raise(ship.EntityId);
        }
    }
}
