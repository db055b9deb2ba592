namespace FleetEngine;

/// <summary>
/// What scene objects and components have in common: a name, a number and an end. A destroyed object stays harmless:
/// it reads as nothing and ignores writes. Ask <see cref="Exists"/>, not "is null", before relying on one.
/// </summary>
[Listed]
public abstract class EngineObject
{
    private static int lastInstanceId;

    private bool reportedLateUse;

    private protected EngineObject() => InstanceId = ++lastInstanceId;

    /// <summary>Unique within the process, larger for younger objects.</summary>
    public int InstanceId { get; }

    public abstract string Name { get; set; }

    /// <summary>Destruction was asked for; the object's own last callbacks may still be due in this frame.</summary>
    internal bool IsDoomed { get; private protected set; }

    /// <summary>The last callbacks have run and the object has left its tree.</summary>
    internal bool IsGone
    {
        get;
        private protected set
        {
            field = value;
            IsDoomed |= value;
        }
    }

    /// <summary>The copy of this object while its tree is being copied.</summary>
    internal EngineObject? Twin { get; set; }

    /// <summary>True for an object that is there and not about to go.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] EngineObject? thing) =>
        thing is { IsDoomed: false };

    /// <summary>
    /// Destroys an object with all below it, or a single component. References read "gone" at once; the object leaves
    /// its tree, after its disabled and destroyed callbacks, at the end of the frame.
    /// </summary>
    /// <param name="thing">Nothing happens for none or for what is already destroyed.</param>
    /// <param name="delay">Scaled seconds to wait first.</param>
    public static void Destroy(EngineObject? thing, float delay = 0f)
    {
        if (Exists(thing) && CanGoAlone(thing))
        {
            EngineHost.Current.DestroyQueue.Bury(thing, delay);
        }
    }

    /// <summary>Destroys within this call, callbacks included.</summary>
    public static void DestroyNow(EngineObject? thing)
    {
        if (thing is { IsGone: false } && CanGoAlone(thing))
        {
            thing.Doom();
            thing.Perish();
        }
    }

    /// <summary>Marks this object and all that goes with it.</summary>
    internal abstract void Doom();

    /// <summary>Runs the last callbacks and leaves the tree.</summary>
    internal abstract void Perish();

    private static bool CanGoAlone(EngineObject thing)
    {
        if (thing is not Transform transform)
        {
            return true;
        }

        EngineLog.Error($"{transform.Path} loses its transform only by being destroyed as a whole.");
        return false;
    }

    /// <summary>True when the object is gone; the first use after its end is worth a line in the log.</summary>
    private protected bool IsUsedTooLate()
    {
        if (IsGone && !reportedLateUse)
        {
            reportedLateUse = true;
            EngineLog.Warning($"A destroyed {GetType().Name} is still in use.");
        }

        return IsGone;
    }
}
