using FleetEngine;

namespace Orv;

/// <summary>The window comes with the application, as it has to be there before anything is loaded.</summary>
[UIEvent(UIType.UILoading)]
public sealed class UILoadingEvent : AUIEvent
{
    private const string Template = "KV";

    public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
    {
        try
        {
            await OrvTask.CompletedTask;
            var template = CarriedAssets.Load<SceneObject>(Template)!.Get<SceneObject>(UIType.UILoading)!;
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
