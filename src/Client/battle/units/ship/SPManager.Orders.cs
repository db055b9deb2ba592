using Orv;
using PB;

namespace FleetClient;

// Orders to all or several ships.
public sealed partial class SPManager
{
    /// <summary>
    /// Moves all ships to a state, one a frame. Those that are lost or gone stay so, and those that are arriving or
    /// leaving don't begin to fight.
    /// </summary>
    public async OrvTask ChangeAllSPState(SpaceshipStateIdEnum state)
    {
        foreach (var ships in new[] { mainViewRoleSPs, enemySPs })
        {
            var count = ships.Count;
            for (var i = 0; i < count && i < ships.Count; i++)
            {
                if (IsReadyFor(ships[i], state))
                {
                    ships[i].ChangeState(state, false);
                    if (state == SpaceshipStateIdEnum.FightNormal && ships[i].GetCurHp(SPHpTypeEnum.StructureHp) <= 0)
                    {
                        ships[i].BeDestroyed(); // while the player was on the way back to the fight
                    }

                    await TimerComponent.Instance!.WaitFrameAsync();
                }
            }
        }
    }

    /// <summary>Has the player's ships leave. When none can, the judge is asked to take them all out.</summary>
    public void Retreat(int campId)
    {
        if (!m_isInit)
        {
            return;
        }

        var battle = BattleManager.Instance;
        var isBefore = battle.IsInState(BattleManagerStateIdEnum.Prepare)
            || battle.IsInState(BattleManagerStateIdEnum.Readied);
        var ships = GetSPs(campId, RoleTypeEnum.MainViewRole)?.FindAll(ship => isBefore || ship.IsInNormalState()) ?? [];
        ships.ForEach(static ship => ship.SetEngineControlState(EngineControlStateEnum.Retreat));
        if (ships.Count == 0)
        {
            ProcessorManager.Instance.C2SRetreat(-1, OperateType.Retreat);
        }
    }

    public void Reset() => All.ForEach(static ship => ship.Reset());

    /// <summary>Whether a ship uses its tactical devices by itself.</summary>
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
        var isGone = ship.IsInState(SpaceshipStateIdEnum.Dying) || ship.IsInState(SpaceshipStateIdEnum.Dead)
            || ship.IsInState(SpaceshipStateIdEnum.RetreatSuccess);
        return !isGone && (state != SpaceshipStateIdEnum.FightNormal || !(
            ship.IsInState(SpaceshipStateIdEnum.Entrance) || ship.IsInState(SpaceshipStateIdEnum.Retreating)));
    }
}
