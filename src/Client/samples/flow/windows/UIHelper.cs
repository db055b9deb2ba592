namespace Orv;

/// <summary>Opens and closes the windows of a scene.</summary>
public static class UIHelper
{
    /// <inheritdoc cref="UIComponentSystem.Create"/>
    public static async OrvTask<UI?> Create(Scene scene, string uiType, UILayer uiLayer) =>
        await GetWindows(scene).Create(uiType, uiLayer);

    /// <summary>Closes the window of this type. Completes synchronously.</summary>
    public static async OrvTask Remove(Scene scene, string uiType)
    {
        GetWindows(scene).Remove(uiType);
        await OrvTask.CompletedTask;
    }

    private static UIComponent GetWindows(Scene scene) =>
        scene.GetComponent<UIComponent>() ?? throw new InvalidOperationException($"The scene {scene.Name} has no windows.");
}
