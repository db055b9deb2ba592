using FleetEngine;

namespace Orv;

/// <summary>
/// Creates the loading window. Its prefab is built into the application, because it is needed before any content is loaded.
/// </summary>
[UIEvent(UIType.UILoading)]
public sealed class UILoadingEvent : AUIEvent
{
    private const string Template = "KV";

    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        try
        {
            await OrvTask.CompletedTask;
            var template = ApplicationAssets.Load<SceneObject>(Template)!.Get<SceneObject>(UIType.UILoading)!;
            var windowObject = SceneObject.Instantiate(template);
            windowObject.KeepAcrossScenes();
            windowObject.Layer = LayerNames.GetLayerInt(LayerNames.UI);
            var window = uiComponent.AddChild<UI, string, SceneObject>(UIType.UILoading, windowObject);
            window.AddComponent<UILoadingComponent>();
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
