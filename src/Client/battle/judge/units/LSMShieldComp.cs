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
            ActivateShield(owner.m_entityId);
        }
    }

    /// <summary>Activates the shield when a ship has arrived.</summary>
    public void OnSPStateEntranceEnd(int ownerId) => ActivateShield(ownerId);

    private void ActivateShield(int shipId)
    {
        if (fightShield is not null && EntityManager.Instance.Get(shipId) is Spaceship)
        {
            JudgeEvents.ShieldOpened.Raise(new S2CTurnOnShield { shield = { fightShield } });
        }
    }
}
