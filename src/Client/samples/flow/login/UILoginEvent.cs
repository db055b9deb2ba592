/*
 * Creates the login window with its component, or returns null if the owner was disposed during
 * loading. Removal also unloads the window's bundle and assets.
 */
namespace Orv;

[UIEvent(UIType.UILogin)]
public sealed class UILoginEvent : AUIEvent
{
    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        var window = await WindowFactory.Create(uiComponent, UIType.UILogin, uiLayer);
        window?.AddComponent<UILoginComponent>();
        return window;
    }

    public override void OnRemove(UIComponent uiComponent) =>
        ResourcesComponent.Instance!.UnloadBundle(UIType.UILogin.StringToAB(), unloadAssets: true);
}
