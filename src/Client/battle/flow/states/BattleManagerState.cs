namespace FleetClient;

/// <summary>Base class of battle states. Instances belong to one battle.</summary>
public abstract class BattleManagerState : SMState<BattleManager, BattleManagerStateIdEnum>
{
    /// <summary>
    /// Closes all loading screens. Arenas have their own, which covers that of the login after a reconnect.
    /// </summary>
    protected static void CloseLoading()
    {
        if (BattleRDataManager.Instance.IsInBattleType(PB.FightType.Arena))
        {
            UIManagerCS.Instance.CloseLua((int)PanelIdEnum.ArenaLoading);
        }

        UIEvents.CloseLoading.Raise();
    }

    /// <summary>Enables camera control and commands for the player.</summary>
    protected static void EnablePlayerControl()
    {
        BattleOperManager.Instance.RefreshBattleOper();
        BattleCameraManager.Instance.ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
    }
}
