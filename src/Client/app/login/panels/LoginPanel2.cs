namespace FleetClient;

/// <summary>
/// The login panel over the fleet of the title. What it shows and does belongs to the view of the way into the game
/// that it was opened with.
/// </summary>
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
