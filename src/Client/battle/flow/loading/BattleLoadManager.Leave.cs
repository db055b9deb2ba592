using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

// Ends a battle and opens the panel that follows it.
public sealed partial class BattleLoadManager
{
    /// <summary>Leaves the battle behind a loading screen.</summary>
    /// <param name="panelId">Id of the panel to open afterwards. Below 1, it depends on the battle.</param>
    public void EndBattle(int panelId)
    {
        NetworkManager.Instance.DisconnectKcp();
        if (leaveRoutine.IsRunning)
        {
            return;
        }

        ClearResult();
        if (BattleRDataManager.Instance.m_battleRData is { } battle)
        {
            loadRoutine.Stop();
            ShowLoading(BattleCategory.Instance?.Get(battle.m_battleId)?.endingLoading);
            screenTime.Begin();
            leaveRoutine.Start(CreateLeaveSteps(battle.m_battleType, BattleRDataManager.Instance.IsLOGMode, panelId));
        }
    }

    /// <summary>Ends the battle without a loading screen or another panel. Also cancels loading.</summary>
    public void EndBattleOnly()
    {
        NetworkManager.Instance.DisconnectKcp();
        screenTime.Stop();
        leaveRoutine.Stop();
        TearDown();
    }

    private void TearDown()
    {
        loadRoutine.Stop();
        MonoBridge.Instance.DisposeZoneScene();
        ClosePanel(PanelIdEnum.Battle);
        ClosePanel(PanelIdEnum.BattleLOGPanel);

        // Close the arena's loading screen explicitly, as it stays open when the scene changes, even without a fight.
        UIManagerCS.Instance.CloseLua((int)PanelIdEnum.ArenaLoading);
        BattleManager.Instance.Destroy();

        // These are set even if the battle was never initialized.
        BattleRDataManager.Instance.Destroy();
        BattleManager.Instance.IsEnterBattle = false;
    }

    private static void ClosePanel(PanelIdEnum panel)
    {
        UIManagerBase.Instance.ClearLoadingRes((int)panel); // the battle may end while its panel is still loading
        if (UIManagerCS.Instance.IsOpen(panel))
        {
            UIManagerCS.Instance.CloseCS(panel);
        }
    }

    private IEnumerable<Func<bool>> CreateLeaveSteps(FightType fightType, bool isReplay, int panelId)
    {
        TearDown();
        yield return LoadRoutine.NextFrame();

        if (panelId > 0)
        {
            OpenPanel((PanelIdEnum)panelId);
        }
        else
        {
            OpenPreviousPanel(fightType, isReplay);
        }

        Enter(CloseLoading);
    }

    /// <summary>Closes the loading screen, unless the next place isn't ready: the screen then closes itself later.</summary>
    private static void CloseLoading()
    {
        if (CSharpCallLuaPort.Instance.IsCurScenePrepaired())
        {
            UIEvents.CloseLoading.Raise();
        }
    }

    private static void OpenPanel(PanelIdEnum panel)
    {
        switch (panel)
        {
            case PanelIdEnum.Home or PanelIdEnum.Dock:
                Open(panel, 0);
                break;
            case PanelIdEnum.SpaceProbeMain:
                Open(panel);
                break;
            default:
                Open(PanelIdEnum.Map);
                Open(panel);
                break;
        }
    }

    private static void OpenPreviousPanel(FightType fightType, bool isReplay)
    {
        switch (fightType)
        {
            case FightType.Guide or FightType.PVE:
                Open(PanelIdEnum.Map);
                break;
            case FightType.Arena:
                Open(PanelIdEnum.Map);
                Open(PanelIdEnum.Arena);
                break;
            case FightType.UltraChallenge:
                Open(PanelIdEnum.Map);
                Open(PanelIdEnum.Tactical);
                break;
            case FightType.Multiverse:
                Open(PanelIdEnum.Map, "Multiverse");
                break;
            case FightType.Test:
                Open(PanelIdEnum.Dock, "FightType.Test");
                break;
            default:
                if (isReplay)
                {
                    CSharpCallLuaPort.Instance.FightReplayOver();
                }

                break;
        }
    }

    private static void Open(PanelIdEnum panel, params object?[] parameters) =>
        UIManagerCS.Instance.OpenLua((int)panel, parameters);
}
