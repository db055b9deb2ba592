namespace FleetClient;

/// <summary>Shows the game's age rating and the reasons for it.</summary>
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
