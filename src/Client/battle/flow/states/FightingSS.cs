using Orv;

namespace FleetClient;

/// <summary>The ships fight. They begin one after the other; the state holds from the first one on.</summary>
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

    /// <summary>The battle may end, and even another one begin, while this waits.</summary>
    private async OrvTask Begin()
    {
        CloseLoading();
        LetPlayerAct();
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
            SPSelectManager.Instance.UnSelectedAllSP();
        }
    }

    private bool IsStillFighting() => m_isInit && m_owner.IsInState(StateId);
}
