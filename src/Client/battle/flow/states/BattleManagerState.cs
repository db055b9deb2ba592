namespace FleetClient;

/// <summary>A state of a battle. Each battle has its own.</summary>
public abstract class BattleManagerState : SMState<BattleManager, BattleManagerStateIdEnum>
{
    /// <summary>Arenas have a loading screen of their own, over that of the login when the player comes back to one.</summary>
    protected static void CloseLoading()
    {
        if (BattleRDataManager.Instance.IsInBattleType(PB.FightType.Arena))
        {
            UIManagerCS.Instance.CloseLua((int)PanelIdEnum.ArenaLoading);
        }

        UIEvents.CloseLoading.Raise();
    }

    /// <summary>Gives the camera and the field to the player.</summary>
    protected static void LetPlayerAct()
    {
        BattleOperManager.Instance.RefreshBattleOper();
        BattleCameraManager.Instance.ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
    }
}
