namespace FleetClient;

/// <summary>For which age the game is, and why.</summary>
[NativePanel(PanelIdEnum.LoginageTips)]
public sealed class LoginageTipsPanel : BasePanelSingleton<LoginageTipsPanel>
{
    public LoginageTipsPanel(PanelContainer container)
        : base(container)
    {
        Find<ContentSizeFitterCus>("Content")?.RebuildLayoutImmediate();
        OnClick("btnClose", () => Exit());
    }
}
