using FleetEngine;

namespace Orv;

/// <summary>Windows that are copies of the template with the name of their type.</summary>
internal static class WindowTemplate
{
    /// <summary>Copies the template into a layer; none when the scene ends meanwhile.</summary>
    /// <param name="uiComponent">Owns the window.</param>
    /// <param name="uiType">Its type.</param>
    /// <param name="uiLayer">Where it lies.</param>
    /// <param name="path">Below the folder of templates, when that isn't the type.</param>
    public static async OrvTask<UI?> Open(UIComponent uiComponent, string uiType, UILayer uiLayer, string? path = null)
    {
        var template = await VorpackLoader.LoadAssetAsync<SceneObject>(PathDefine.GetUIPath(path ?? uiType))
            ?? throw new InvalidOperationException($"There is no template for {uiType}.");
        if (uiComponent.IsDisposed)
        {
            return null;
        }

        var copy = SceneObject.Instantiate(template, UIEventComponent.Instance!.UILayers[(int)uiLayer]);
        return uiComponent.AddChild<UI, string, SceneObject>(uiType, copy);
    }
}
