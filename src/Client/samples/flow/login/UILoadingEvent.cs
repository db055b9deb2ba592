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
            var copy = SceneObject.Instantiate(template);
            copy.KeepAcrossScenes();
            copy.Layer = LayerNames.GetLayerInt(LayerNames.UI);
            var window = uiComponent.AddChild<UI, string, SceneObject>(UIType.UILoading, copy);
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
