using FleetEngine;

namespace Orv;

/// <summary>
/// A window or a part of one. Destroys its scene object when it is disposed. Parts are found by name and cached.
/// </summary>
public sealed class UI : Entity, IAwake<string, SceneObject>
{
    private readonly Dictionary<string, UI> partsByName = [];

    public string Name { get; private set; } = "";

    public SceneObject SceneObject { get; private set; } = null!;

    /// <summary>Adds a part by its name.</summary>
    /// <exception cref="ArgumentException">A part with this name already exists.</exception>
    public void Add(UI ui) => partsByName.Add(ui.Name, ui);

    public void Remove(string name)
    {
        if (partsByName.Remove(name, out var part))
        {
            part.Dispose();
        }
    }

    /// <summary>Returns the part with this name, or wraps the child at this path. Null if neither exists.</summary>
    public UI? Get(string name)
    {
        if (partsByName.TryGetValue(name, out var part))
        {
            return part;
        }

        if (SceneObject.Transform.Find(name) is not { } transform)
        {
            return null;
        }

        part = AddChild<UI, string, SceneObject>(name, transform.Owner);
        Add(part);
        return part;
    }

    /// <summary>Draws the window behind its siblings.</summary>
    public void SetAsFirstSibling() => SceneObject.Transform.SetAsFirstSibling();

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        base.Dispose();
        foreach (var part in partsByName.Values)
        {
            part.Dispose();
        }

        EngineObject.Destroy(SceneObject);
        partsByName.Clear();
    }

    internal void Open(string name, SceneObject sceneObject)
    {
        partsByName.Clear();
        sceneObject.Layer = LayerNames.GetLayerInt(LayerNames.UI);
        (Name, SceneObject) = (name, sceneObject);
    }
}

public sealed class UIAwakeSystem : AwakeSystem<UI, string, SceneObject>
{
    protected override void Awake(UI self, string name, SceneObject sceneObject) => self.Open(name, sceneObject);
}
