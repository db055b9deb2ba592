/*
 * Builds the parts of the battle UI in the constructor, then passes updates, late updates and
 * destruction on to them. Refresh decides what is visible: it runs in OnInit and again at each
 * BattleEvents.StateChanged, and reads the current state from BattleManager instead of keeping a
 * copy. The arena and alien ship parts stay null in battles that don't need them, so calls to them
 * are conditional.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Root panel of the battle UI. Shows and hides its parts as the battle changes its state.</summary>
[NativePanel(PanelIdEnum.Battle)]
public sealed class BattlePanel : BasePanelSingleton<BattlePanel>
{
    private readonly SceneObject m_rootGo;
    private readonly PreparePanel m_preparePanel;
    private readonly HUDPanel m_hudPanel;
    private readonly SPOperationPanel m_spOperationPanel;
    private readonly BattleMiscPanel m_battleMiscPanel;
    private readonly StatisticsInfoComp m_statisticsInfoComp;
    private readonly SceneObject? m_block3DGo;
    private OnlineArenaPanel? m_onlineArena;
    private AlienSpaceshipPanel? m_alienSpaceship;

    public BattlePanel(PanelContainer container)
        : base(container)
    {
        var root = container.RootTran;
        m_rootGo = root.Owner;
        m_preparePanel = new PreparePanel(Find<UIReference>("PrepareUIRef"));
        m_hudPanel = new HUDPanel(Find<UiRect>("HUD"));
        m_spOperationPanel = new SPOperationPanel(root.Find("SPOperation"));
        m_battleMiscPanel = new BattleMiscPanel(Find<UiRect>("Misc"));
        m_statisticsInfoComp = new StatisticsInfoComp(Find<TextCus>("TextStatisticsInfo"));
        m_block3DGo = Find<UiRect>("Block3D")?.Owner;
        Find<UiRect>("NetDelayRoot")?.Owner.Active = !NetworkManager.Instance.IsLocalServer();
        InitArena(Find<UIReference>("OnlineArena"));
        // Needs m_rootGo, whose transform is passed along when the alien ship object is requested.
        InitUIByGameplayTyep();
        container.UIState = UIState.Hide;
    }

    /// <summary>Shows or hides the whole panel. Called by scripts.</summary>
    public void EnableRootGO(bool isActive) => m_rootGo.Active = isActive;

    public void SetBlock3DShowOrHide(bool isShow) => m_block3DGo?.Active = isShow;

    /// <summary>Creates UI that only some event types need, such as the star rating for an alien ship.</summary>
    public void InitUIByGameplayTyep()
    {
        var eventId = BattleRDataManager.Instance.m_battleRData?.m_enterEventID ?? 0;
        // The order matters: the object is requested last, so other events don't load one. An ID
        // of 0, used when there is no battle data, already stops at the first test.
        if (eventId <= 0
            || CSharpCallLuaPort.Instance.GetEventLogicType(eventId) != (int)EventLogicType.ELT_23
            || BattleResManager.Instance.GetResGOInstanceByRNF(
                ResDefine.RNF_Battle_AlienSpacesihp, m_rootGo.Transform) is not { } panelObject)
        {
            return;
        }

        // Stays hidden until Refresh calls ShowAlienSpaceship in the Fighting state.
        panelObject.Active = false;
        m_alienSpaceship = new AlienSpaceshipPanel(panelObject.GetComponent<UIReference>());
    }

    public void DestroyUIByGameplayTyep()
    {
        m_alienSpaceship?.Destroy();
        // Cleared so that a later Refresh or a second call skips the destroyed panel.
        m_alienSpaceship = null;
    }

    protected override bool IsPlayAnimWhenOpen() => false;

    protected override void OnInit()
    {
        // StateChanged is raised only on a change, so the state the battle is already in has to be
        // read here.
        Refresh();
        SetBlock3DShowOrHide(false);
    }

    protected override void AddListener(bool isAdd)
    {
        // The same methods are passed for adding and removing, so a call with false undoes the one
        // with true.
        BattleEvents.StateChanged.Listen(Refresh, isAdd);
        BattleEvents.PanelShowRequested.Listen(ShowAnim, isAdd);
        BattleEvents.PanelHideRequested.Listen(HideAnim, isAdd);
        BattleEvents.BattlefieldBlocked.Listen(SetBlock3DShowOrHide, isAdd);
    }

    protected override void OnUpdate()
    {
        m_preparePanel.Update();
        m_hudPanel.Update();
        m_spOperationPanel.Update();
        m_battleMiscPanel.Update();
        m_statisticsInfoComp.Update();
    }

    /// <summary>
    /// Positions elements above ships again after the camera has moved. Otherwise they would lag one frame behind.
    /// </summary>
    protected override void OnLateUpdate()
    {
        m_preparePanel.LateUpdate();
        m_hudPanel.LateUpdate();
    }

    protected override void OnDestroy()
    {
        m_preparePanel.Destroy();
        m_hudPanel.Destroy();
        m_spOperationPanel.Destroy();
        m_battleMiscPanel.Destroy();
        m_statisticsInfoComp.Destroy();
        m_onlineArena?.Destroy();
        m_onlineArena = null;
        DestroyUIByGameplayTyep();
    }

    private void InitArena(UIReference? arena)
    {
        // Hidden first for every kind of battle; only Arena then gets a panel object to work with
        // it.
        arena?.Owner.Active = false;
        if (BattleRDataManager.Instance.GetFightType() == FightType.Arena)
        {
            m_onlineArena = new OnlineArenaPanel(arena);
        }
    }

    private void Refresh()
    {
        var battle = BattleManager.Instance;
        // Returns early, so the misc and operation panels keep the visibility they had before the
        // battle ended.
        if (battle.IsBattleEnd())
        {
            HideAnim();
            m_preparePanel.PlayReverseBattleBeginBtnUITweenPosition();
            return;
        }

        m_preparePanel.BattleStateChange();
        var isFighting = battle.IsInState(BattleManagerStateIdEnum.Fighting);
        var isShown = isFighting
            || battle.IsInState(BattleManagerStateIdEnum.Prepare)
            || battle.IsInState(BattleManagerStateIdEnum.Readied);
        // During loading and opening this hides the misc panel only: the root panel is left as it
        // is, since ShowAnim is just skipped.
        m_battleMiscPanel.ShowOrHide(isShown);
        if (isShown)
        {
            ShowAnim();
        }

        if (isFighting)
        {
            m_alienSpaceship?.ShowAlienSpaceship();
        }

        m_spOperationPanel.ShowOrHide(true);
    }
}
