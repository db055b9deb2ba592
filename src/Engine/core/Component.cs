using System.Collections;

namespace FleetEngine;

/// <summary>
/// Base class for the behaviour and data of scene objects. Created by <see cref="SceneObject.AddComponent{T}"/>, never by
/// "new". The callbacks in their order: OnCreated when its object is active for the first time, OnEnabled, OnStarted
/// before the first frame callback, the frame callbacks (<see cref="IFrameUpdate"/>, <see cref="ILateUpdate"/>,
/// <see cref="IPhysicsUpdate"/>), OnDisabled, OnDestroyed. OnEnabled and OnDisabled can be called several times,
/// OnCreated, OnStarted and OnDestroyed once.
/// </summary>
public abstract class Component : EngineObject
{
    internal const string OnStartedName = nameof(OnStarted);

    private SceneObject? owner;
    private bool enabled = true;
    private bool wasCreated;
    private bool isRunning;
    private List<Routine>? routines;

    internal TickIndices TickIndices;

    /// <summary>The object that this component belongs to.</summary>
    public SceneObject Owner =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} was not created by AddComponent.");

    public Transform Transform => Owner.Transform;

    /// <summary>Name of the object that this component belongs to.</summary>
    public sealed override string Name
    {
        get => owner is null ? "" : owner.Name;
        set => Owner.Name = value;
    }

    /// <summary>The component's own state. It is only active if its object is active in the hierarchy too.</summary>
    public bool Enabled
    {
        get => enabled && !IsDestroyed;
        set
        {
            if (enabled != value && !IsUsedAfterDestroy())
            {
                enabled = value;
                RefreshState();
            }
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyRequested && Owner.ActiveInHierarchy;

    /// <summary>True once <see cref="OnStarted"/> was called.</summary>
    internal bool WasStarted { get; private set; }

    /// <summary>True while the component receives frame callbacks.</summary>
    internal bool IsTicking { get; private set; }

    internal ComponentClass Class { get; private set; } = null!;

    /// <summary>
    /// Starts a coroutine. Its first step runs immediately, each further one when the yielded wait is over. It ends when
    /// it is finished or stopped, or when the object is destroyed or deactivated.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        if (IsDestroyRequested || !Owner.ActiveInHierarchy)
        {
            EngineLog.Warning($"A coroutine of {Transform.Path} can't be started: the object is inactive.");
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

    public override string ToString() => IsDestroyed || owner is null ? "" : $"{Transform.Path} ({GetType().Name})";

    /// <summary>
    /// Called before all other callbacks. Other components of an instantiated template have their values by then, but
    /// their OnCreated may not have run.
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

    /// <summary>
    /// Called once before the component is removed. Only called if <see cref="OnCreated"/> was called.
    /// </summary>
    protected virtual void OnDestroyed()
    {
    }

    internal void Attach(SceneObject newOwner)
    {
        owner = newOwner;
        Class = ComponentClass.Get(GetType());
        IsDestroyed = newOwner.IsDestroyed;
        if (!IsDestroyed)
        {
            OnAttached();
        }
    }

    /// <summary>
    /// Called after the owner is set and before all other callbacks. Only for the engine's own components.
    /// </summary>
    private protected virtual void OnAttached()
    {
    }

    /// <summary>Calls OnCreated, OnEnabled or OnDisabled if the active state has changed.</summary>
    internal void RefreshState()
    {
        var active = !IsDestroyRequested && Owner.ActiveInHierarchy;
        if (active && !wasCreated)
        {
            wasCreated = true;
            InvokeCallback(static self => self.OnCreated());
            active = !IsDestroyRequested && Owner.ActiveInHierarchy;
        }

        SetRunning(active && enabled && wasCreated);
    }

    private void SetRunning(bool shouldRun)
    {
        if (shouldRun == isRunning)
        {
            return;
        }

        isRunning = shouldRun;
        SetTicking(shouldRun && WasStarted);
        if (shouldRun)
        {
            InvokeCallback(static self => self.OnEnabled());
            if (isRunning && Class.HasCallbacks)
            {
                EngineHost.Current.Ticks.Add(this);
            }
        }
        else
        {
            InvokeCallback(static self => self.OnDisabled());
        }
    }

    internal void Start()
    {
        if (isRunning && !WasStarted && !IsDestroyRequested)
        {
            WasStarted = true;
            IsTicking = true;
            InvokeCallback(static self => self.OnStarted());
        }
    }

    internal void RemoveRoutine(Routine routine) => routines?.Remove(routine);

    internal override void MarkDestroyed()
    {
        IsDestroyRequested = true;
        SetTicking(false);
    }

    private void SetTicking(bool shouldTick)
    {
        if (IsTicking && !shouldTick)
        {
            EngineHost.Current.Ticks.Remove(this);
        }

        IsTicking = shouldTick;
    }

    /// <summary>
    /// First step of destruction: disables the component and stops its routines. Called for all components of an object
    /// before the first one is destroyed.
    /// </summary>
    internal void Deactivate()
    {
        SetRunning(false);
        StopAllRoutines();
    }

    internal override void FinishDestroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        Deactivate();
        if (wasCreated)
        {
            wasCreated = false;
            InvokeCallback(static self => self.OnDestroyed());
        }

        IsDestroyed = true;
        Owner.Remove(this);
    }

    private void InvokeCallback(Action<Component> callback)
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
