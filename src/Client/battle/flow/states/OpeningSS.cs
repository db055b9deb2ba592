using PB;

namespace FleetClient;

/// <summary>Closes the loading screen and plays the opening camera path, if there is one.</summary>
public sealed class OpeningSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Opening;

    private static bool IsOpening => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Opening);

    public override void Enter()
    {
        if (BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            Open();
        }
        else
        {
            BattleLoadManager.Instance.Enter(static () =>
            {
                ClientMemory.CompactAfterLoading();
                Open();
            });
        }
    }

    /// <summary>
    /// Closes the loading screen and starts the opening camera path. The player may have left the battle by then.
    /// </summary>
    private static void Open()
    {
        var battleData = BattleRDataManager.Instance;
        if (!BattleManager.Instance.IsInit || battleData.m_battleRData is not { } battle)
        {
            return;
        }

        if (battle.m_battleType == FightType.Guide)
        {
            FadeInAndOutPanel.SetSceneToBlack(0f);
        }

        CloseLoading();
        if (!IsOpening)
        {
            return; // the battle was decided during loading
        }

        // After a reconnect, the ships are already fighting.
        var isRejoining = battleData.GetS2CFightEnter() is { reenter: true, nettingMode: (int)BattleNetTypeEnum.OnLine };
        if (isRejoining || !BattleUtil.IsOpenLens() || battle.m_opCameraPathRN.Length == 0)
        {
            End();
            return;
        }

        var showsOpponent = battleData.IsLOGMode || battle.m_battleType == FightType.Arena;
        BattleCameraManager.Instance.ChangeExcuteCPState(
            showsOpponent ? battleData.m_enemyInitPos : battle.m_opCameraTargetPoint,
            showsOpponent ? battleData.m_enemyInitDirF : battle.m_opCameraTargetDir, battle.m_opCameraPathRN, End);
    }

    private static void End()
    {
        if (IsOpening)
        {
            BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.OpeningEnd, true);
        }
    }
}
