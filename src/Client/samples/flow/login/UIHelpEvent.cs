/*
 * Builds the help window through WindowFactory and attaches UIHelpComponent. The result is null
 * both when the owner was disposed during loading and when an exception was logged.
 */
namespace Orv;

[UIEvent(UIType.UIHelp)]
public sealed class UIHelpEvent : AUIEvent
{
    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        try
        {
            var window = await WindowFactory.Create(uiComponent, UIType.UIHelp, uiLayer);
            window?.AddComponent<UIHelpComponent>();
            return window;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return null;
        }
    }

    public override void OnRemove(UIComponent uiComponent)
    {
    }
}
