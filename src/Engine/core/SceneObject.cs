using System.Reflection;

namespace FleetEngine;

/// <summary>
/// An object in the scene hierarchy: a name, a <see cref="Transform"/>, and components that define its behaviour. It is
/// active in the hierarchy if it and all its ancestors are active.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private string objectName;
    private string tag = "";
    private bool active = true;
    private bool isDormant;
    private int layer;

    public SceneObject(string name, Transform? parent = null)
        : this(name, parent, isDormant: false)
    {
    }

    private SceneObject(string name, Transform? parent, bool isDormant, bool isTemplate = false)
    {
        this.objectName = name;
        this.isDormant = isDormant;
        Transform = new Transform();
        components.Add(Transform);
        Transform.Attach(this);
        if (Exists(parent))
        {
            layer = parent.Owner.layer;
            Transform.SetParent(parent, keepWorld: false);
        }
        else if (!isTemplate)
        {
            Scenes.Current.AddRoot(this);
        }

        Refresh();
    }

    public Transform Transform { get; }

    public override string Name
    {
        get => IsDestroyed ? "" : objectName;
        set => objectName = IsUsedAfterDestroy() ? "" : value;
    }

    public string Tag
    {
        get => IsDestroyed ? "" : tag;
        set => tag = IsUsedAfterDestroy() ? "" : value;
    }

    /// <summary>Layer index from 0 to 31, see <see cref="Layers"/>. New objects get their parent's layer.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            layer = value is >= 0 and < 32 ? value : throw new ArgumentOutOfRangeException(nameof(value));
            Transform.Observer?.OnLayerChanged();
        }
    }

    /// <summary>
    /// The object's own active state. Setting it immediately enables or disables the components of its whole tree.
    /// </summary>
    public bool Active
    {
        get => active && !IsDestroyed;
        set
        {
            if (active != value && !IsUsedAfterDestroy())
            {
                active = value;
                Refresh();
            }
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Excludes the object from searches. For the engine's own helper objects.</summary>
    public bool IsHidden { get; set; }

    /// <summary>Scene that contains the object. The current scene if it is in none, as for templates.</summary>
    public Scene Scene => Transform.Root.Owner.RootScene ?? Scenes.Current;

    /// <summary>
    /// True if the object belongs to a scene. False for templates and for objects that are still being loaded.
    /// </summary>
    public bool IsInScene => Transform.Root.Owner.RootScene is not null;

    public IReadOnlyList<Component> Components => components;

    /// <summary>Scene whose root objects include this one. Null for all other objects.</summary>
    internal Scene? RootScene { get; set; }

    /// <summary>
    /// Creates an object whose callbacks don't run until <see cref="Wake"/> is called, so that its tree can be completed
    /// first.
    /// </summary>
    public static SceneObject CreateDormant(string name, Transform? parent = null) =>
        new(name, parent, isDormant: true);

    /// <summary>
    /// Creates an object outside all scenes, to be copied by <see cref="Instantiate(SceneObject, Transform)"/>. Its own
    /// callbacks never run.
    /// </summary>
    public static SceneObject CreateTemplate(string name) => new(name, null, isDormant: true, isTemplate: true);

    public void Wake()
    {
        isDormant = false;
        Refresh();
    }

    /// <summary>Adds a component. If the object is destroyed, the returned component is destroyed as well.</summary>
    public T AddComponent<T>() where T : Component, new() => Add(new T());

    public Component AddComponent(Type type) =>
        typeof(Component).IsAssignableFrom(type) && !type.IsAbstract && type != typeof(Transform)
            ? Add((Component)Activator.CreateInstance(type, nonPublic: true)!)
            : throw new ArgumentException($"{type} is not a component type that can be added.", nameof(type));

    /// <summary>Returns the component of this class. Enables it if it is disabled, adds it if it is missing.</summary>
    public T GetOrAddComponent<T>() where T : Component, new()
    {
        var found = GetComponent<T>();
        if (found is null)
        {
            return AddComponent<T>();
        }

        found.Enabled = true;
        return found;
    }

    /// <summary>Keeps the root object of this tree when another scene is loaded.</summary>
    public void KeepAcrossScenes() => Scenes.PersistentScene.AddRoot(Transform.Root.Owner);

    /// <summary>Calls a method with one string parameter, by name, on every component that has it.</summary>
    public void SendMessage(string method, string argument)
    {
        if (!TrySendMessage(method, argument))
        {
            EngineLog.Warning($"{Transform.Path} has no component with the message handler {method}.");
        }
    }

    /// <summary>
    /// Like <see cref="SendMessage"/>, but calls a method without parameters if the text is null. Returns false if no
    /// component has the method.
    /// </summary>
    internal bool TrySendMessage(string method, string? argument)
    {
        const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var wasHandled = false;
        Type[] parameters = argument is null ? [] : [typeof(string)];
        foreach (var component in components.ToArray())
        {
            if (component.GetType().GetMethod(method, AnyInstance, parameters) is { } handler)
            {
                wasHandled = true;
                try
                {
                    handler.Invoke(component, argument is null ? [] : [argument]);
                }
                catch (TargetInvocationException error)
                {
                    EngineLog.Exception(error.InnerException ?? error, component.ToString());
                }
            }
        }

        return wasHandled;
    }

    public void SetLayerWithChildren(int value)
    {
        Layer = value;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.SetLayerWithChildren(value);
        }
    }

    /// <summary>Changes the layer of this object and of all children that have the same layer.</summary>
    internal void MoveToLayer(int value)
    {
        var previousLayer = layer;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i).Owner is var child && child.layer == previousLayer)
            {
                child.MoveToLayer(value);
            }
        }

        Layer = value;
    }

    public override string ToString() => IsDestroyed ? "" : Transform.Path;

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>
    /// Updates the active state of this tree and runs the resulting callbacks, parents and older components first.
    /// </summary>
    internal void Refresh()
    {
        ActiveInHierarchy = active && !isDormant && !IsDestroyRequested
            && (Transform.Parent is not { } parent || parent.Owner.ActiveInHierarchy);
        for (var i = 0; i < components.Count; i++)
        {
            components[i].RefreshState();
            if (!ActiveInHierarchy)
            {
                components[i].StopAllRoutines();
            }
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i).Owner;
            if (child.ActiveInHierarchy || ActiveInHierarchy)
            {
                child.Refresh();
            }
        }
    }

    internal override void MarkDestroyed()
    {
        IsDestroyRequested = true;
        foreach (var component in components)
        {
            component.MarkDestroyed();
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.MarkDestroyed();
        }
    }

    internal override void FinishDestroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        Deactivate();
        FinishDestroyTree();
        Transform.RemoveFromParent();
    }

    private void Deactivate()
    {
        for (var i = 0; i < components.Count; i++)
        {
            components[i].Deactivate();
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.Deactivate();
        }
    }

    private void FinishDestroyTree()
    {
        // The transform is always the first component. Destroy it last, because the others may still need their position.
        while (components.Count > 1)
        {
            components[1].FinishDestroy();
        }

        while (Transform.ChildCount > 0)
        {
            var child = Transform.GetChild(Transform.ChildCount - 1);
            child.Owner.FinishDestroyTree();
            child.RemoveFromParent();
        }

        ActiveInHierarchy = false;
        RootScene?.Release(this);
        IsDestroyed = true;
        Transform.FinishDestroy();
    }

    internal T Add<T>(T component) where T : Component
    {
        if (!IsUsedAfterDestroy())
        {
            components.Add(component);
        }

        component.Attach(this);
        if (ActiveInHierarchy)
        {
            component.RefreshState();
        }

        return component;
    }
}
