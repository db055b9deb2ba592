using System.Collections;

namespace FleetEngine;

/// <summary>
/// A piece of behaviour or data on a scene object. Its life, each step at most once unless said otherwise:
/// created (when its object is first active), enabled, started (before its first frame callback), the frame callbacks
/// it asks for by <see cref="IFrameUpdate"/>, <see cref="ILateUpdate"/> and <see cref="IPhysicsUpdate"/>, disabled
/// (enabled and disabled as often as it changes), destroyed. Components are made by
/// <see cref="SceneObject.AddComponent{T}"/>, never by "new".
/// </summary>
public abstract class Component : EngineObject
{
    internal const string StartName = nameof(OnStarted);

    private SceneObject? owner;
    private bool enabled = true;
    private bool wasCreated;
    private bool isRunning;
    private List<Routine>? routines;

    internal TickPlaces TickPlaces;

    /// <summary>The object that carries the component.</summary>
    public SceneObject Owner =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} was not made by AddComponent.");

    public Transform Transform => Owner.Transform;

    /// <summary>The name of the object that carries the component.</summary>
    public sealed override string Name
    {
        get => owner is null ? "" : owner.Name;
        set => Owner.Name = value;
    }

    /// <summary>
    /// The component's own switch; it runs while this is on and its object is active in the hierarchy.
    /// </summary>
    public bool Enabled
    {
        get => enabled && !IsGone;
        set
        {
            if (enabled != value && !IsUsedTooLate())
            {
                enabled = value;
                RefreshState();
            }
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDoomed && Owner.ActiveInHierarchy;

    /// <summary>Set once <see cref="OnStarted"/> has been called.</summary>
    internal bool WasStarted { get; private set; }

    /// <summary>The frame passes call the component while this is set.</summary>
    internal bool IsTicking { get; private set; }

    internal ComponentClass Class { get; private set; } = null!;

    /// <summary>
    /// Starts a routine: its first step runs inside this call, the others when what it waits for has come. It ends by
    /// itself, by a stop, or when the object is destroyed or switched off.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        if (IsDoomed || !Owner.ActiveInHierarchy)
        {
            EngineLog.Warning($"A routine was not started: {Transform.Path} is not active.");
            routine.Stop();
            return routine;
        }

        (routines ??= []).Add(routine);
        EngineHost.Current.Routines.Start(routine);
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        if (routines is null)
        {
            return;
        }

        foreach (var routine in routines.ToArray())
        {
            routine.Stop();
        }
    }

    public T? GetComponent<T>() where T : class => Owner.GetComponent<T>();

    public override string ToString() => IsGone || owner is null ? "" : $"{Transform.Path} ({GetType().Name})";

    /// <summary>
    /// First of all callbacks. Other components of a copied template are there and filled in, but may not have had
    /// theirs.
    /// </summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnStarted()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    /// <summary>Only called on a component that was created before.</summary>
    protected virtual void OnDestroyed()
    {
    }

    internal void Attach(SceneObject to)
    {
        owner = to;
        Class = ComponentClass.Of(GetType());
        IsGone = to.IsGone;
        if (!IsGone)
        {
            Attached();
        }
    }

    /// <summary>For the engine's own components: the owner is known, no callback has run.</summary>
    private protected virtual void Attached()
    {
    }

    /// <summary>
    /// Brings created, enabled and disabled callbacks in line with the switches above this component.
    /// </summary>
    internal void RefreshState()
    {
        var active = !IsDoomed && Owner.ActiveInHierarchy;
        if (active && !wasCreated)
        {
            wasCreated = true;
            Guard(static self => self.OnCreated());
            active = !IsDoomed && Owner.ActiveInHierarchy;
        }

        SetRunning(active && enabled && wasCreated);
    }

    private void SetRunning(bool running)
    {
        if (running == isRunning)
        {
            return;
        }

        isRunning = running;
        SetTicking(running && WasStarted);
        if (running)
        {
            Guard(static self => self.OnEnabled());
            if (isRunning && Class.IsCalled)
            {
                EngineHost.Current.Ticks.Join(this);
            }
        }
        else
        {
            Guard(static self => self.OnDisabled());
        }
    }

    internal void Start()
    {
        if (isRunning && !WasStarted && !IsDoomed)
        {
            WasStarted = true;
            IsTicking = true;
            Guard(static self => self.OnStarted());
        }
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);

    internal override void Doom()
    {
        IsDoomed = true;
        SetTicking(false);
    }

    private void SetTicking(bool ticking)
    {
        if (IsTicking && !ticking)
        {
            EngineHost.Current.Ticks.Leave(this);
        }

        IsTicking = ticking;
    }

    /// <summary>
    /// The first half of a component's end; an object calls it for all components before any is destroyed.
    /// </summary>
    internal void Retire()
    {
        SetRunning(false);
        StopAllRoutines();
    }

    internal override void Perish()
    {
        if (IsGone)
        {
            return;
        }

        Retire();
        if (wasCreated)
        {
            wasCreated = false;
            Guard(static self => self.OnDestroyed());
        }

        IsGone = true;
        Owner.Remove(this);
    }

    private void Guard(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, ToString());
        }
    }
}
