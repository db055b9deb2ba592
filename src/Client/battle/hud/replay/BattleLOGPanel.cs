using FleetEngine;

namespace FleetClient;

/// <summary>What a viewer sees over a recorded battle: all that floats over ships, and the controls of the replay.</summary>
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
        container.UIState = UIState.Hide;
    }

    /// <summary>It shows itself when the fight begins.</summary>
    protected override bool IsPlayAnimWhenOpen() => false;

    protected override void OnInit() => m_hudPanel.ShowOrHide(true);

    protected override void AddListener(bool isAdd) => BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);

    protected override void OnUpdate()
    {
        m_hudPanel.Update();
        m_spOperationPanel.Update();
        m_battleLOGMiscComp.Update();
    }

    /// <summary>The camera has moved since the update.</summary>
    protected override void OnLateUpdate() => m_hudPanel.LateUpdate();

    protected override void OnDestroy()
    {
        m_hudPanel.Destroy();
        m_spOperationPanel.Destroy();
        m_battleLOGMiscComp.Destroy();
        UIControlManager.Instance.ClearCtrl(PanelIdEnum.BattleLOGPanel);
    }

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
