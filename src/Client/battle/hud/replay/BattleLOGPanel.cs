/*
 * Drives the replay UI by forwarding the panel's frame updates and destruction to its three parts.
 * Its visibility follows the battle: it starts hidden, appears when fighting begins and disappears
 * at the end, and other code can show or hide it through events. The controller is passed on to
 * the playback controls only.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Root panel of the replay UI: elements above ships and playback controls.</summary>
[NativePanel(PanelIdEnum.BattleLOGPanel, typeof(BattleLOGCtrl))]
public sealed class BattleLOGPanel : BasePanelSingleton<BattleLOGPanel>
{
    private readonly HUDPanel m_hudPanel;
    private readonly SPOperationPanel m_spOperationPanel;
    private readonly BattleLOGMiscComp m_battleLOGMiscComp;

    public BattleLOGPanel(PanelContainer container)
        : base(container)
    {
        var ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.BattleLOGPanel) as BattleLOGCtrl;
        m_hudPanel = new HUDPanel(Find<UiRect>("HUD"));
        m_spOperationPanel = new SPOperationPanel(Find<UiRect>("SPOperationTran")?.Transform);
        m_battleLOGMiscComp = new BattleLOGMiscComp(ctrl, Find<UIReference>("MiscUIRef"));
        Find<UIReference>("PlayLogCompUIRef")?.Owner.Active = false;
        // Matches the initially hidden panel, which waits for ShowAnim.
        container.UIState = UIState.Hide;
    }

    /// <summary>No opening animation: the panel shows itself when the fight starts.</summary>
    protected override bool IsPlayAnimWhenOpen() => false;

    protected override void OnInit() => m_hudPanel.ShowOrHide(true);

    /// <summary>
    /// Called with true to subscribe and false to unsubscribe, so each event belongs in this one
    /// list.
    /// </summary>
    protected override void AddListener(bool isAdd)
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);
        BattleEvents.PanelShowRequested.Listen(ShowAnim, isAdd);
        BattleEvents.PanelHideRequested.Listen(HideAnim, isAdd);
    }

    protected override void OnUpdate()
    {
        m_hudPanel.Update();
        m_spOperationPanel.Update();
        m_battleLOGMiscComp.Update();
    }

    /// <summary>Positions elements above ships again after the camera has moved.</summary>
    protected override void OnLateUpdate() => m_hudPanel.LateUpdate();

    protected override void OnDestroy()
    {
        m_hudPanel.Destroy();
        m_spOperationPanel.Destroy();
        m_battleLOGMiscComp.Destroy();
        UIControlManager.Instance.ClearCtrl(PanelIdEnum.BattleLOGPanel);
    }

    /// <summary>
    /// The event carries no state, so the current one is queried. States other than ended or
    /// fighting leave the visibility as it is.
    /// </summary>
    private void OnBattleStateChange()
    {
        var battle = BattleManager.Instance;
        if (battle.IsBattleEnd())
        {
            HideAnim();
        }
        else if (battle.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            ShowAnim();
        }
    }
}
