namespace FleetEngine;

/// <summary>
/// Something that changes over time: it plays from its creation on and is dead once it has finished, unless it is kept.
/// A dead tween ignores everything. All of it may be called from within the tween's own callbacks.
/// </summary>
public abstract partial class Tween
{
    private int startFrame = Clock.Frame;
    private EngineObject? owner;
    private Action? onStep;
    private Action? onComplete;
    private bool isKept;
    private bool isDead;
    private bool isPlaying = true;

    private protected Tween(float duration)
    {
        Duration = MathF.Max(duration, 0f);
        Tweens.Add(this);
    }

    /// <summary>Seconds of one pass, without the delay.</summary>
    public float Duration { get; private protected set; }

    public float TimeScale { get; set; } = 1f;

    /// <summary>A text, number or object by which tweens are found; see <see cref="Tweens.Kill"/>.</summary>
    public object? Id { get; private set; }

    internal TweenClock UsedClock { get; private set; }

    public bool IsAlive => !isDead && Parent?.IsAlive != false;

    public bool IsPlaying => isPlaying && Parent?.IsPlaying != false;

    internal Sequence? Parent { get; set; }

    /// <summary>False once the object that the tween belongs to is destroyed.</summary>
    internal bool HasOwner => owner is null || EngineObject.Exists(owner);

    private protected Ease Ease { get; private set; }

    /// <summary>A tween eases with out-quad unless told otherwise, a sequence as a whole is linear.</summary>
    public Tween SetEase(Ease ease)
    {
        Ease = ease;
        return this;
    }

    /// <summary>Seconds before the first pass.</summary>
    public Tween SetDelay(float seconds)
    {
        delay = MathF.Max(seconds, 0f);
        return this;
    }

    /// <param name="count">The number of passes; below 0 without end.</param>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart)
    {
        (loops, loopKind) = (count < 0 ? -1 : Math.Max(count, 1), kind);
        return this;
    }

    /// <summary>Chooses the clock; a tween in a sequence follows that of the sequence.</summary>
    public Tween SetClock(TweenClock clock)
    {
        UsedClock = clock;
        return this;
    }

    public Tween SetId(object id)
    {
        Id = id;
        return this;
    }

    /// <summary>Kills the tween, without completing it, when this object is destroyed.</summary>
    public Tween SetOwner(EngineObject thing)
    {
        owner = thing;
        return this;
    }

    /// <summary>
    /// Keeps the tween after its end, so that it can be played again; whoever keeps it also kills it.
    /// </summary>
    public Tween Keep()
    {
        isKept = true;
        return this;
    }

    /// <summary>Called after every step, in place of an earlier callback.</summary>
    public Tween OnStep(Action? callback)
    {
        onStep = callback;
        return this;
    }

    /// <summary>
    /// Called at the end of the last pass, in place of an earlier callback. A killed tween does not complete.
    /// </summary>
    public Tween OnComplete(Action? callback)
    {
        onComplete = callback;
        return this;
    }

    /// <summary>Goes on from where the tween stands.</summary>
    public Tween Play()
    {
        isPlaying = IsAlive && !IsAtEnd;
        return this;
    }

    public Tween Pause()
    {
        isPlaying = false;
        return this;
    }

    /// <summary>Puts everything back to where it was at the start, and waits there.</summary>
    public Tween Rewind()
    {
        if (IsAlive)
        {
            GoTo(0, isSilent: true);
            isPlaying = false;
        }

        return this;
    }

    /// <summary>Puts everything back to where it was at the start, and plays from there.</summary>
    public Tween Restart()
    {
        Rewind();
        startFrame = Clock.Frame;
        isPlaying = IsAlive;
        return this;
    }

    /// <summary>
    /// Begins anew from where the target stands now. A kept tween serves what moves again and again, without another one
    /// for each time.
    /// </summary>
    public Tween Replay()
    {
        Forget();
        return Restart();
    }

    /// <summary>Jumps to the end; an endless tween ends with its current pass.</summary>
    public void Complete()
    {
        if (IsAlive)
        {
            GoTo(EndTime, isSilent: false);
            Finish();
        }
    }

    /// <summary>Ends the tween where it stands, without its completion callback.</summary>
    public void Kill() => (isDead, isPlaying) = (true, false);

    /// <summary>Moves a tween that belongs to no sequence.</summary>
    internal void Advance(double seconds)
    {
        if (!HasOwner)
        {
            Kill();
        }

        if (!isPlaying)
        {
            return;
        }

        // What begins during a frame begins at the frame's time: it shows its start first.
        var isNew = startFrame == Clock.Frame && UsedClock is TweenClock.Scaled or TweenClock.Real;
        GoTo(time + (isNew ? 0 : seconds * TimeScale), isSilent: false);
        if (isPlaying && IsAtEnd)
        {
            Finish();
        }
    }

    /// <summary>A tween within a sequence has moved, perhaps to its end.</summary>
    internal void TellEnd(bool isSilent)
    {
        if (IsAtEnd && !isSilent && IsAlive)
        {
            onComplete?.Invoke();
        }
    }

    private void Finish()
    {
        if (isDead)
        {
            return;
        }

        isPlaying = false;
        onComplete?.Invoke();
        if (!isPlaying && !isKept)
        {
            Kill();
        }
    }
}
