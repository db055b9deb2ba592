namespace Orv;

/// <summary>
/// Creates the lobby window. Has no <see cref="UIEventAttribute"/>, because battles also use this framework and have no
/// lobby: the sample game registers it manually.
/// </summary>
public sealed class UILobbyEvent : AUIEvent
{
    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        var window = await WindowFactory.Create(uiComponent, UIType.UILobby, uiLayer);
        window?.AddComponent<UILobbyComponent>();
        return window;
    }

    public override void OnRemove(UIComponent uiComponent)
    {
    }
}
