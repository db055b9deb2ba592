/*
 * Builds the window from its template and adds the component whose Awake binds the controls and
 * reads the ships' poses.
 */
namespace Orv;

/// <summary>Creates the test window.</summary>
[UIEvent(UIType.UISkillTest)]
public sealed class UISkillTestEvent : AUIEvent
{
    private const string Template = "UITest/UISkillTest";

    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        try
        {
            var window = await WindowFactory.Create(uiComponent, UIType.UISkillTest, uiLayer, Template);
            window?.AddComponent<UISkillTestComponent>();
            return window;
        }
        catch (Exception error)
        {
            // A failure is logged and becomes null, which CreateSkillTest accepts: the editor
            // panel then opens without a skill field.
            Log.Error(error);
            return null;
        }
    }

    public override void OnRemove(UIComponent uiComponent)
    {
    }
}
