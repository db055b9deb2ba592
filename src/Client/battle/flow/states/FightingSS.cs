using Orv;

namespace FleetClient;

/// <summary>State while the ships fight. They start fighting one after another.</summary>
public sealed class FightingSS : BattleManagerState
{
    private const float ClearTime = 0.1f;

    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Fighting;

    public override void Enter()
    {
        if (BattleRDataManager.Instance.GetS2CFightEnter() is { reenter: true })
        {
            FadeInAndOutPanel.SetSceneToClear(ClearTime);
        }

        Begin().Coroutine();
    }

    /// <summary>Starts the fight. The battle may end, or another one start, during each wait.</summary>
    private async OrvTask Begin()
    {
        CloseLoading();
        EnablePlayerControl();
        SPSelectManager.Instance.UnSelectedAllSP(); // not later: the player may already select ships for the first orders
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        await TimerComponent.Instance!.WaitFrameAsync();
        if (!IsStillFighting())
        {
            return;
        }

        await SPManager.Instance.ChangeAllSPState(SpaceshipStateIdEnum.FightNormal);
        if (IsStillFighting())
        {
            // A replay runs already, and its viewer may have paused it or changed its speed.
            if (!BattleGuideManager.Instance.IsStopBattleTime() && !BattleRDataManager.Instance.IsLOGMode)
            {
                BattleTimeManager.Instance.SetTimeScale(1f);
            }

            Game.BattleScene?.GetComponent<BattleManagerComponent>()?.SetBattleStatus(true);
        }
    }

    private bool IsStillFighting() => m_isInit && m_owner.IsInState(StateId);
}
