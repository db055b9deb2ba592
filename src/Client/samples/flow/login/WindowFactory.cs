using FleetEngine;

namespace Orv;

/// <summary>Creates windows from the prefab with the name of their type.</summary>
internal static class WindowFactory
{
    /// <summary>Creates a window on a layer. Null if the scene is closed meanwhile.</summary>
    /// <param name="uiComponent">Owner of the window.</param>
    /// <param name="path">Path of the prefab below the UI folder. Null if it is the same as the type.</param>
    public static async OrvTask<UI?> Create(UIComponent uiComponent, string uiType, UILayer uiLayer, string? path = null)
    {
        var template = await VorpackLoader.LoadAssetAsync<SceneObject>(PathDefine.GetUIPath(path ?? uiType))
            ?? throw new InvalidOperationException($"There is no template for {uiType}.");
        if (uiComponent.IsDisposed)
        {
            return null;
        }

        var windowObject = SceneObject.Instantiate(template, UIEventComponent.Instance!.UILayers[(int)uiLayer]);
        return uiComponent.AddChild<UI, string, SceneObject>(uiType, windowObject);
    }
}
