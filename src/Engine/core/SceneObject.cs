using System.Reflection;

namespace FleetEngine;

/// <summary>
/// A thing in a scene: a name, a place among others (<see cref="Transform"/>) and components that make it do something.
/// It is active in the hierarchy while its own switch and those of all objects above it are on.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private string name;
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
        this.name = name;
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
            Scenes.Current.Adopt(this);
        }

        Refresh();
    }

    public Transform Transform { get; }

    public override string Name
    {
        get => IsGone ? "" : name;
        set => name = IsUsedTooLate() ? "" : value;
    }

    public string Tag
    {
        get => IsGone ? "" : tag;
        set => tag = IsUsedTooLate() ? "" : value;
    }

    /// <summary>0 to 31, see <see cref="Layers"/>. New objects take the layer of their parent.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            layer = value is >= 0 and < 32 ? value : throw new ArgumentOutOfRangeException(nameof(value));
            Transform.Follower?.LayerChanged();
        }
    }

    /// <summary>The object's own switch. Components below are enabled or disabled within the call.</summary>
    public bool Active
    {
        get => active && !IsGone;
        set
        {
            if (active != value && !IsUsedTooLate())
            {
                active = value;
                Refresh();
            }
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Hidden objects are found by no search; the engine's own helpers use it.</summary>
    public bool IsHidden { get; set; }

    /// <summary>The scene the object belongs to.</summary>
    public Scene Scene => Transform.Root.Owner.HomeScene ?? Scenes.Current;

    /// <summary>False for templates and all that is still being read from a file.</summary>
    public bool IsInScene => Transform.Root.Owner.HomeScene is not null;

    public IReadOnlyList<Component> Components => components;

    /// <summary>Set on objects without a parent only.</summary>
    internal Scene? HomeScene { get; set; }

    /// <summary>
    /// An object whose tree can be built and filled in before any callback runs; <see cref="Wake"/> ends that.
    /// </summary>
    public static SceneObject CreateDormant(string name, Transform? parent = null) =>
        new(name, parent, isDormant: true);

    /// <summary>
    /// An object outside all scenes, to be filled in and copied by <see cref="Instantiate(SceneObject, Transform)"/>.
    /// No callback of its tree ever runs.
    /// </summary>
    public static SceneObject CreateTemplate(string name) => new(name, null, isDormant: true, isTemplate: true);

    public void Wake()
    {
        isDormant = false;
        Refresh();
    }

    /// <summary>Adds a component of this class. On a destroyed object it is one that is destroyed already.</summary>
    public T AddComponent<T>() where T : Component, new() => Add(new T());

    public Component AddComponent(Type type) =>
        typeof(Component).IsAssignableFrom(type) && !type.IsAbstract && type != typeof(Transform)
            ? Add((Component)Activator.CreateInstance(type, nonPublic: true)!)
            : throw new ArgumentException($"{type} is no component that can be added.", nameof(type));

    /// <summary>The component of this class; a disabled one is enabled again, a missing one is added.</summary>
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

    /// <summary>Keeps the object, with its whole tree, when scenes are replaced.</summary>
    public void KeepAcrossScenes() => Scenes.Kept.Adopt(Transform.Root.Owner);

    /// <summary>Calls a method that takes one text, by name, on every component that has it.</summary>
    public void SendMessage(string method, string text)
    {
        if (!TrySendMessage(method, text))
        {
            EngineLog.Warning($"{Transform.Path} has nothing that hears the message {method}.");
        }
    }

    /// <summary>The same, for a method without arguments where there is no text; false when nobody has it.</summary>
    internal bool TrySendMessage(string method, string? text)
    {
        const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var heard = false;
        Type[] parameters = text is null ? [] : [typeof(string)];
        foreach (var component in components.ToArray())
        {
            if (component.GetType().GetMethod(method, AnyInstance, parameters) is { } found)
            {
                heard = true;
                try
                {
                    found.Invoke(component, text is null ? [] : [text]);
                }
                catch (TargetInvocationException error)
                {
                    EngineLog.Exception(error.InnerException ?? error, component.ToString());
                }
            }
        }

        return heard;
    }

    public void SetLayerWithChildren(int value)
    {
        Layer = value;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.SetLayerWithChildren(value);
        }
    }

    /// <summary>Changes the layer of this object and of those below it that share it.</summary>
    internal void MoveToLayer(int value)
    {
        var before = layer;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i).Owner is var child && child.layer == before)
            {
                child.MoveToLayer(value);
            }
        }

        Layer = value;
    }

    public override string ToString() => IsGone ? "" : Transform.Path;

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>
    /// Brings the activity of this tree in line with its switches, outer objects and older components first.
    /// </summary>
    internal void Refresh()
    {
        ActiveInHierarchy = active && !isDormant && !IsDoomed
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

    internal override void Doom()
    {
        IsDoomed = true;
        foreach (var component in components)
        {
            component.Doom();
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.Doom();
        }
    }

    internal override void Perish()
    {
        if (IsGone)
        {
            return;
        }

        Retire();
        PerishTree();
        Transform.LeaveParent();
    }

    private void Retire()
    {
        for (var i = 0; i < components.Count; i++)
        {
            components[i].Retire();
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).Owner.Retire();
        }
    }

    private void PerishTree()
    {
        // The transform, always the first component, goes last: the others may still ask where they were.
        while (components.Count > 1)
        {
            components[1].Perish();
        }

        while (Transform.ChildCount > 0)
        {
            var child = Transform.GetChild(Transform.ChildCount - 1);
            child.Owner.PerishTree();
            child.LeaveParent();
        }

        ActiveInHierarchy = false;
        HomeScene?.Release(this);
        IsGone = true;
        Transform.Perish();
    }

    internal T Add<T>(T component) where T : Component
    {
        if (!IsUsedTooLate())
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
