using PB;

namespace FleetClient;

/// <summary>Opens the shield of a ship for good. Ships do so by themselves in the battles that there are.</summary>
public sealed class LSMShieldComp(LSMSpaceship owner, FightShield? fightShield)
{
    /// <summary>Opens it while ships are being drawn up.</summary>
    public void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            TurnOn(owner.m_entityId);
        }
    }

    /// <summary>Opens it when a ship has arrived.</summary>
    public void OnSPStateEntranceEnd(int ownerEI) => TurnOn(ownerEI);

    private void TurnOn(int shipEI)
    {
        if (fightShield is not null && EntityManager.Instance.Get(shipEI) is Spaceship)
        {
            JudgeEvents.ShieldOpened.Raise(new S2CTurnOnShield { shield = { fightShield } });
        }
    }
}
