using System.Reflection;
using FleetEngine;

namespace Orv;

/// <summary>
/// Registry of window types and UI layers. The instance created last is used for all scenes, even after its own scene was
/// closed.
/// </summary>
public sealed class UIEventComponent : Entity, IAwake
{
    public static UIEventComponent? Instance { get; internal set; }

    public Dictionary<string, AUIEvent> UIEvents { get; } = [];

    /// <summary>Parent transforms of windows by <see cref="UILayer"/>.</summary>
    public Dictionary<int, Transform> UILayers { get; } = [];
}

public sealed class UIEventComponentAwakeSystem : AwakeSystem<UIEventComponent>
{
    protected override void Awake(UIEventComponent self)
    {
        UIEventComponent.Instance = self;
        self.FindLayers();
        self.FindHandlers();
    }
}

public static class UIEventComponentSystem
{
    /// <summary>Paths of the UI root; the first one that exists is used.</summary>
    private static readonly string[] rootPaths = ["/Global/UI", "Main/UIRoot"];

    /// <summary>Creates a UI root without layers, for battles that run without display.</summary>
    public static void CreateEmptyRoot()
    {
        if (FindRoot() is null)
        {
            _ = new SceneObject("UI", new SceneObject("Global").Transform);
        }
    }

    public static async OrvTask<UI?> OnCreate(
        this UIEventComponent self, UIComponent uiComponent, string uiType, UILayer uiLayer)
    {
        try
        {
            return await self.UIEvents[uiType].OnCreate(uiComponent, uiLayer);
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException($"on create ui error: {uiType}", exception);
        }
    }

    public static void OnRemove(this UIEventComponent self, UIComponent uiComponent, string uiType)
    {
        try
        {
            self.UIEvents[uiType].OnRemove(uiComponent);
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException($"on remove ui error: {uiType}", exception);
        }
    }

    /// <summary>Finds the layers. Only a root with a <see cref="ReferenceCollector"/> has any.</summary>
    internal static void FindLayers(this UIEventComponent self)
    {
        var root = FindRoot() ?? throw new InvalidOperationException($"There is neither {string.Join(" nor ", rootPaths)}.");
        if (root.GetComponent<ReferenceCollector>() is not { } references)
        {
            return;
        }

        foreach (var layer in Enum.GetValues<UILayer>())
        {
            var layerObject = references.Get<SceneObject>($"{layer}")
                ?? throw new InvalidOperationException($"{root.Name} has no layer {layer}.");
            self.UILayers.Add((int)layer, layerObject.Transform);
        }
    }

    internal static void FindHandlers(this UIEventComponent self)
    {
        foreach (var type in Game.EventSystem.GetTypes(typeof(UIEventAttribute)))
        {
            if (type.GetCustomAttributes<UIEventAttribute>(inherit: false).FirstOrDefault() is { } attribute)
            {
                self.UIEvents.Add(attribute.UIType, (AUIEvent)Activator.CreateInstance(type)!);
            }
        }
    }

    private static SceneObject? FindRoot() => rootPaths.Select(SceneObject.Find).FirstOrDefault(static root => root is not null);
}
