namespace FleetClient;

/// <summary>Asks for the player's legal name and identity card number, as the regulations for minors require.</summary>
[NativePanel(PanelIdEnum.LoginAuthenticationPanel, typeof(LoginAuthenticationCtrl))]
public sealed class LoginAuthenticationPanel : BasePanelSingleton<LoginAuthenticationPanel>
{
    private readonly LoginAuthenticationCtrl? ctrl;
    private readonly InputFieldCus? nameField;
    private readonly InputFieldCus? identityField;

    public LoginAuthenticationPanel(PanelContainer container)
        : base(container)
    {
        ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.LoginAuthenticationPanel) as LoginAuthenticationCtrl;
        nameField = Find<InputFieldCus>("IFName");
        identityField = Find<InputFieldCus>("IFIdentity");
        OnClick("BtnClose", () => Exit());
        OnClick("BtnConfirm", () => ctrl?.C2SAntiAddictionAuth(nameField?.Text, identityField?.Text));
    }

    /// <summary>Does nothing, so that a click beside the panel doesn't close it.</summary>
    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy() => UIControlManager.Instance.ClearCtrl(PanelIdEnum.LoginAuthenticationPanel);
}
