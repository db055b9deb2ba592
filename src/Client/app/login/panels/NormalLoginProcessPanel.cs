namespace FleetClient;

/// <summary>The view of the usual way into the game, which begins with it.</summary>
public sealed class NormalLoginProcessPanel : BaseLoginProcessPanel
{
    public NormalLoginProcessPanel(UIReference rootUIRef)
        : base(rootUIRef) => LoginCtrl.Instance?.Start();

    /// <summary>Once the clusters are known the player can go on.</summary>
    protected override void OnLoginProcessStateChange()
    {
        if (LoginCtrl.Instance?.GetNormalLPState() == NormalLPStateEnum.LoginLoginServer)
        {
            ShowWorkingButtons();
        }
    }
}
