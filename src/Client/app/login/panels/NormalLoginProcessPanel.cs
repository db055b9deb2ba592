namespace FleetClient;

/// <summary>Content of the login panel for the standard login process, which it starts.</summary>
public sealed class NormalLoginProcessPanel : BaseLoginProcessPanel
{
    public NormalLoginProcessPanel(UIReference rootUIRef)
        : base(rootUIRef) => LoginCtrl.Instance?.Start();

    /// <summary>Enables the buttons when the server list was received.</summary>
    protected override void OnLoginProcessStateChange()
    {
        if (LoginCtrl.Instance?.GetNormalLPState() == NormalLPStateEnum.LoginLoginServer)
        {
            ShowLoginButtons();
        }
    }
}
