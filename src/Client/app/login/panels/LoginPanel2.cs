namespace FleetClient;

/// <summary>The login panel on the title screen. Its content depends on the type of login process.</summary>
[NativePanel(PanelIdEnum.Login, typeof(LoginCtrl))]
public sealed class LoginPanel2 : BasePanelSingleton<LoginPanel2>
{
    private readonly BaseLoginProcessPanel? m_baseLoginProcessPanel;

    public LoginPanel2(PanelContainer container)
        : base(container)
    {
        if (LoginCtrl.Instance is { } ctrl && UIReference is { } widgets)
        {
            m_baseLoginProcessPanel = LoginProcessPanelFactory.GetLoginProcessPanel(ctrl.GetLoginProcessType(), widgets);
        }
    }

    protected override void OnDestroy()
    {
        m_baseLoginProcessPanel?.Destroy();
        UIControlManager.Instance.ClearCtrl(PanelIdEnum.Login);
    }
}
