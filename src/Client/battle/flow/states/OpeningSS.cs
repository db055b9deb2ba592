using PB;

namespace FleetClient;

/// <summary>The loading screen opens, and the camera may fly into the battle.</summary>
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
            BattleLoadManager.Instance.Enter(Open);
        }
    }

    /// <summary>The battle may have been left meanwhile.</summary>
    private static void Open()
    {
        var records = BattleRDataManager.Instance;
        if (!BattleManager.Instance.IsInit || records.m_battleRData is not { } battle)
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
            return; // it was decided before it began
        }

        // The ships of a player who comes back are fighting already.
        var isUnderWay = records.GetS2CFightEnter() is { reenter: true, nettingMode: (int)BattleNetTypeEnum.OnLine };
        if (isUnderWay || !BattleUtil.IsOpenLens() || battle.m_opCameraPathRN.Length == 0)
        {
            End();
            return;
        }

        var showsRival = records.IsLOGMode || battle.m_battleType == FightType.Arena;
        BattleCameraManager.Instance.ChangeExcuteCPState(
            showsRival ? records.m_enemyInitPos : battle.m_opCameraTargetPoint,
            showsRival ? records.m_enemyInitDirF : battle.m_opCameraTargetDir, battle.m_opCameraPathRN, End);
    }

    private static void End()
    {
        if (IsOpening)
        {
            BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.OpeningEnd, true);
        }
    }
}
