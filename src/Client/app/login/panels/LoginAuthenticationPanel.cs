namespace FleetClient;

/// <summary>Asks for the player's legal name and identity card number, as the regulations for minors require.</summary>
[NativePanel(PanelIdEnum.LoginAuthenticationPanel, typeof(LoginAuthenticationCtrl))]
public sealed class LoginAuthenticationPanel : BasePanelSingleton<LoginAuthenticationPanel>
{
    private readonly LoginAuthenticationCtrl? ctrl;
    private readonly InputFieldCus? ifName;
    private readonly InputFieldCus? ifIdentity;

    public LoginAuthenticationPanel(PanelContainer container)
        : base(container)
    {
        ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.LoginAuthenticationPanel) as LoginAuthenticationCtrl;
        ifName = Find<InputFieldCus>("IFName");
        ifIdentity = Find<InputFieldCus>("IFIdentity");
        OnClick("BtnClose", () => Exit());
        OnClick("BtnConfirm", () => ctrl?.C2SAntiAddictionAuth(ifName?.Text, ifIdentity?.Text));
    }

    /// <summary>Does nothing, so that a click beside the panel doesn't close it.</summary>
    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy() => UIControlManager.Instance.ClearCtrl(PanelIdEnum.LoginAuthenticationPanel);
}
