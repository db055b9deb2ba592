namespace Orv;

/// <summary>
/// The lobby of the sample game. It bears no mark: battles know no lobby, so the sample game enters it by hand.
/// </summary>
public sealed class UILobbyEvent : AUIEvent
{
    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        var window = await WindowTemplate.Open(uiComponent, UIType.UILobby, uiLayer);
        window?.AddComponent<UILobbyComponent>();
        return window;
    }

    public override void OnRemove(UIComponent uiComponent)
    {
    }
}
