using Orv;
using PB;

namespace FleetClient;

// Orders to all or several ships.
public sealed partial class SPManager
{
    /// <summary>
    /// Changes the state of all ships, one ship per frame, or all at once if both sides must be treated alike. Skips ships
    /// that were destroyed or have left. Ships that are arriving or retreating don't change to FightNormal.
    /// </summary>
    public async OrvTask ChangeAllSPState(SpaceshipStateIdEnum state)
    {
        foreach (var ships in new[] { ownSideShips, enemyShips })
        {
            var count = ships.Count;
            for (var i = 0; i < count && i < ships.Count; i++)
            {
                if (IsReadyFor(ships[i], state))
                {
                    ships[i].ChangeState(state, false);
                    if (state == SpaceshipStateIdEnum.FightNormal && ships[i].GetCurHp(SPHpTypeEnum.StructureHp) <= 0)
                    {
                        ships[i].BeDestroyed(); // destroyed while the player was reconnecting to the fight
                    }

                    // Ships that start first would all attack the first enemy that follows.
                    if (!BattlePlayerManager.Instance.TreatsSidesAlike)
                    {
                        await TimerComponent.Instance!.WaitFrameAsync();
                    }
                }
            }
        }
    }

    /// <summary>
    /// Orders the player's ships to retreat. If none of them can, asks the judge (the game server or the local one) to
    /// remove them all.
    /// </summary>
    public void Retreat(int campId)
    {
        if (!m_isInit)
        {
            return;
        }

        var battleManager = BattleManager.Instance;
        var isBeforeFight = battleManager.IsInState(BattleManagerStateIdEnum.Prepare)
            || battleManager.IsInState(BattleManagerStateIdEnum.Readied);
        var ships = GetSPs(campId, RoleTypeEnum.MainViewRole)
            ?.FindAll(ship => isBeforeFight || ship.IsInNormalState() || ship.IsInState(SpaceshipStateIdEnum.Prepare)) ?? [];
        ships.ForEach(static ship => ship.SetEngineControlState(EngineControlStateEnum.Retreat));
        if (ships.Count == 0)
        {
            ProcessorManager.Instance.C2SRetreat(-1, OperateType.Retreat);
        }
    }

    public void Reset() => All.ForEach(static ship => ship.Reset());

    public void SetIsAutoTriggerTacticalDevice(int entityId, bool isAuto)
    {
        if (m_isInit)
        {
            (EntityManager.Instance.Get(entityId) as Spaceship)?.SetIsAutoTriggerTacticalDevice(isAuto);
            BattleEvents.AutomaticDevicesChanged.Raise();
        }
    }

    public void ShowOrHideSTHLine(int entityId, bool isShow) =>
        (EntityManager.Instance.Get(entityId) as Spaceship)?.ShowOrHideSTHLine(isShow);

    public void SetAllSPAIEnable(bool isEnable) => All.ForEach(ship => ship.SetAIEnable(isEnable));

    private static bool IsReadyFor(Spaceship ship, SpaceshipStateIdEnum state)
    {
        var hasLeftBattle = ship.IsInState(SpaceshipStateIdEnum.Dying) || ship.IsInState(SpaceshipStateIdEnum.Dead)
            || ship.IsInState(SpaceshipStateIdEnum.RetreatSuccess);
        return !hasLeftBattle && (state != SpaceshipStateIdEnum.FightNormal || !(
            ship.IsInState(SpaceshipStateIdEnum.Entrance) || ship.IsInState(SpaceshipStateIdEnum.Retreating)));
    }
}
