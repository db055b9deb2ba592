using FleetEngine;

namespace Orv;

/// <summary>
/// A window or a part of one: an entity that wraps a scene object and takes it along when it ends. Parts are found by
/// name and kept.
/// </summary>
public sealed class UI : Entity, IAwake<string, SceneObject>
{
    private readonly Dictionary<string, UI> nameChildren = [];

    public string Name { get; private set; } = "";

    public SceneObject SceneObject { get; private set; } = null!;

    /// <summary>Keeps a part under its name.</summary>
    /// <exception cref="ArgumentException">There is one of this name.</exception>
    public void Add(UI ui) => nameChildren.Add(ui.Name, ui);

    public void Remove(string name)
    {
        if (nameChildren.Remove(name, out var part))
        {
            part.Dispose();
        }
    }

    /// <summary>The part of this name, or at this path below the window's object; none when there is neither.</summary>
    public UI? Get(string name)
    {
        if (nameChildren.TryGetValue(name, out var part))
        {
            return part;
        }

        if (SceneObject.Transform.Find(name) is not { } place)
        {
            return null;
        }

        part = AddChild<UI, string, SceneObject>(name, place.Owner);
        Add(part);
        return part;
    }

    /// <summary>Has the window drawn first, behind its neighbours.</summary>
    public void SetAsFirstSibling() => SceneObject.Transform.SetAsFirstSibling();

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        base.Dispose();
        foreach (var part in nameChildren.Values)
        {
            part.Dispose();
        }

        EngineObject.Destroy(SceneObject);
        nameChildren.Clear();
    }

    internal void Open(string name, SceneObject sceneObject)
    {
        nameChildren.Clear();
        sceneObject.Layer = LayerNames.GetLayerInt(LayerNames.UI);
        (Name, SceneObject) = (name, sceneObject);
    }
}

public sealed class UIAwakeSystem : AwakeSystem<UI, string, SceneObject>
{
    protected override void Awake(UI self, string name, SceneObject sceneObject) => self.Open(name, sceneObject);
}
