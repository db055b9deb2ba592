using PB;

namespace FleetClient;

/// <summary>Activates the shield of a ship permanently. Unused in current battles, where ships do this themselves.</summary>
public sealed class LSMShieldComp(LSMSpaceship owner, FightShield? fightShield)
{
    /// <summary>Activates the shield in the preparation phase.</summary>
    public void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            TurnOn(owner.m_entityId);
        }
    }

    /// <summary>Activates the shield when a ship has arrived.</summary>
    public void OnSPStateEntranceEnd(int ownerEI) => TurnOn(ownerEI);

    private void TurnOn(int shipEI)
    {
        if (fightShield is not null && EntityManager.Instance.Get(shipEI) is Spaceship)
        {
            JudgeEvents.ShieldOpened.Raise(new S2CTurnOnShield { shield = { fightShield } });
        }
    }
}
