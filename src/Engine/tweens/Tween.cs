namespace FleetEngine;

/// <summary>
/// Animation of a value over time. Plays from its creation and is killed when it finishes, unless <see cref="Keep"/> was
/// called. Calls on a killed tween have no effect. All members may be called from the tween's own callbacks.
/// </summary>
public abstract partial class Tween
{
    private int startFrame = Clock.Frame;
    private EngineObject? owner;
    private Action? onStep;
    private Action? onComplete;
    private bool isReusable;
    private bool isKilled;
    private bool isPlaying = true;

    private protected Tween(float duration)
    {
        Duration = MathF.Max(duration, 0f);
        Tweens.Add(this);
    }

    /// <summary>Seconds per loop, without the delay.</summary>
    public float Duration { get; private protected set; }

    public float TimeScale { get; set; } = 1f;

    /// <summary>Any object that identifies a group of tweens; see <see cref="Tweens.Kill"/>.</summary>
    public object? Id { get; private set; }

    internal TweenClock UsedClock { get; private set; }

    public bool IsAlive => !isKilled && Parent?.IsAlive != false;

    public bool IsPlaying => isPlaying && Parent?.IsPlaying != false;

    internal Sequence? Parent { get; set; }

    /// <summary>False after the owner object has been destroyed. True if there is no owner.</summary>
    internal bool HasOwner => owner is null || EngineObject.Exists(owner);

    private protected Ease Ease { get; private set; }

    /// <summary>Sets the easing. Defaults to OutQuad for tweens and Linear for sequences.</summary>
    public Tween SetEase(Ease ease)
    {
        Ease = ease;
        return this;
    }

    /// <summary>Sets the seconds before the first loop.</summary>
    public Tween SetDelay(float seconds)
    {
        delay = MathF.Max(seconds, 0f);
        return this;
    }

    /// <param name="count">Number of loops; negative for endless.</param>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart)
    {
        (loops, loopKind) = (count < 0 ? -1 : Math.Max(count, 1), kind);
        return this;
    }

    /// <summary>Sets the clock. Ignored for tweens in a sequence, which use the sequence's clock.</summary>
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
    public Tween SetOwner(EngineObject newOwner)
    {
        owner = newOwner;
        return this;
    }

    /// <summary>Keeps the tween alive after it finishes, so that it can be played again. The caller must kill it.</summary>
    public Tween Keep()
    {
        isReusable = true;
        return this;
    }

    /// <summary>Sets the callback for every step. Replaces the previous one.</summary>
    public Tween OnStep(Action? callback)
    {
        onStep = callback;
        return this;
    }

    /// <summary>
    /// Sets the callback for the end of the last loop. Replaces the previous one. Not called if the tween is killed.
    /// </summary>
    public Tween OnComplete(Action? callback)
    {
        onComplete = callback;
        return this;
    }

    /// <summary>Resumes from the current position.</summary>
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

    /// <summary>Resets the value to its start and pauses.</summary>
    public Tween Rewind()
    {
        if (IsAlive)
        {
            Seek(0, isSilent: true);
            isPlaying = false;
        }

        return this;
    }

    /// <summary>Resets the value to its start and plays again.</summary>
    public Tween Restart()
    {
        Rewind();
        startFrame = Clock.Frame;
        isPlaying = IsAlive;
        return this;
    }

    /// <summary>
    /// Plays again from the current value instead of the original start value. Use it with <see cref="Keep"/> to reuse one
    /// tween for a repeated animation.
    /// </summary>
    public Tween Replay()
    {
        ResetTime();
        return Restart();
    }

    /// <summary>Jumps to the end. An endless tween ends with its current loop.</summary>
    public void Complete()
    {
        if (IsAlive)
        {
            Seek(EndTime, isSilent: false);
            Finish();
        }
    }

    /// <summary>Stops the tween at its current value, without calling the completion callback.</summary>
    public void Kill() => (isKilled, isPlaying) = (true, false);

    /// <summary>Advances a tween that isn't part of a sequence.</summary>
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

        // In the frame in which it was started, the tween shows its start value.
        var isNew = startFrame == Clock.Frame && UsedClock is TweenClock.Scaled or TweenClock.Real;
        Seek(time + (isNew ? 0 : seconds * TimeScale), isSilent: false);
        if (isPlaying && IsAtEnd)
        {
            Finish();
        }
    }

    /// <summary>Called by the sequence after it moved this tween. Raises the completion callback at the end.</summary>
    internal void NotifyEnd(bool isSilent)
    {
        if (IsAtEnd && !isSilent && IsAlive)
        {
            onComplete?.Invoke();
        }
    }

    private void Finish()
    {
        if (isKilled)
        {
            return;
        }

        isPlaying = false;
        onComplete?.Invoke();
        if (!isPlaying && !isReusable)
        {
            Kill();
        }
    }
}
