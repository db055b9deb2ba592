using FleetEngine;

namespace FleetClient;

/// <summary>Prevents the ship from jumping, which also blocks its retreat.</summary>
public sealed class SPForbiddenTransitionBE : BaseBuffEffect
{
    public override void Init(CombatUnit ownerCU, BuffRData buffRData)
    {
        base.Init(ownerCU, buffRData);
        Forbid(true);
    }

    public override void Destroy()
    {
        if (!App.IsQuitting)
        {
            Forbid(false);
        }

        base.Destroy();
    }

    private void Forbid(bool isForbidden)
    {
        if (m_ownerCU is Spaceship ship)
        {
            ship.SetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition, isForbidden ? 1 : 0);
            BattleEvents.ForbiddenTransitionChanged.Raise(ship.EntityId);
        }
    }
}
