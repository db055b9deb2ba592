namespace FleetEngine;

/// <summary>
/// Base class of scene objects, components and assets. A destroyed object can still be used safely: it returns default
/// values and ignores changes. Use <see cref="Exists"/> rather than a null check to find out.
/// </summary>
[Listed]
public abstract class EngineObject
{
    private static int lastInstanceId;

    private bool hasReportedLateUse;

    private protected EngineObject() => InstanceId = ++lastInstanceId;

    /// <summary>Id that is unique within the process. Newer objects have higher ids.</summary>
    public int InstanceId { get; }

    public abstract string Name { get; set; }

    /// <summary>True once destruction was requested. The last callbacks may still run in this frame.</summary>
    internal bool IsDestroyRequested { get; private protected set; }

    /// <summary>True once the last callbacks have run and the object was removed from the hierarchy.</summary>
    internal bool IsDestroyed
    {
        get;
        private protected set
        {
            field = value;
            IsDestroyRequested |= value;
        }
    }

    /// <summary>The copy of this object. Only set while its tree is being copied.</summary>
    internal EngineObject? CopyInProgress { get; set; }

    /// <summary>False if the object is null, destroyed or about to be destroyed.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] EngineObject? target) =>
        target is { IsDestroyRequested: false };

    /// <summary>
    /// Destroys an object with all its children, or a single component. <see cref="Exists"/> returns false at once. The
    /// object is removed from the hierarchy at the end of the frame, after its OnDisabled and OnDestroyed callbacks.
    /// </summary>
    /// <param name="target">Ignored if null or already destroyed.</param>
    /// <param name="delay">Time to wait first, in scaled seconds.</param>
    public static void Destroy(EngineObject? target, float delay = 0f)
    {
        if (Exists(target) && CanDestroyAlone(target))
        {
            EngineHost.Current.DestroyQueue.Enqueue(target, delay);
        }
    }

    /// <summary>Destroys an object immediately, callbacks included.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target is { IsDestroyed: false } && CanDestroyAlone(target))
        {
            target.MarkDestroyed();
            target.FinishDestroy();
        }
    }

    /// <summary>Marks this object and its children as about to be destroyed.</summary>
    internal abstract void MarkDestroyed();

    /// <summary>Runs the last callbacks and removes the object from the hierarchy.</summary>
    internal abstract void FinishDestroy();

    private static bool CanDestroyAlone(EngineObject target)
    {
        if (target is not Transform transform)
        {
            return true;
        }

        EngineLog.Error($"The transform of {transform.Path} can't be destroyed alone. Destroy the object.");
        return false;
    }

    /// <summary>True if the object is destroyed. Logs a warning the first time.</summary>
    private protected bool IsUsedAfterDestroy()
    {
        if (IsDestroyed && !hasReportedLateUse)
        {
            hasReportedLateUse = true;
            EngineLog.Warning($"A destroyed {GetType().Name} is still used.");
        }

        return IsDestroyed;
    }
}
