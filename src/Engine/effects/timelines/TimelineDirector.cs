namespace FleetEngine;

public enum TimelineState
{
    Stopped,
    Playing,
    Paused,
}

/// <summary>
/// Plays a <see cref="TimelineAsset"/> on its object and those below, once, on scaled time. It stops by itself at the
/// end, and when it is switched off.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.BeforeAll)]
public sealed class TimelineDirector : Component, ILateUpdate
{
    private BoundTimeline? bound;
    private float calledUntil;

    /// <summary>Told of every stop of a timeline that was playing or paused.</summary>
    public event Action<TimelineDirector>? Stopped;

    /// <summary>Another asset stops the one that plays.</summary>
    [Authored]
    public TimelineAsset? Asset
    {
        get => field;
        set
        {
            if (field != value)
            {
                Stop();
                (field, bound) = (value, null);
            }
        }
    }

    /// <summary>Seconds into the asset at which it begins.</summary>
    [Authored]
    public float InitialTime { get; set; }

    /// <summary>Whether it starts by itself each time its object is switched on.</summary>
    [Authored]
    public bool PlaysOnEnable { get; set; }

    public TimelineState State { get; private set; }

    /// <summary>Seconds of the whole asset; 0 without one.</summary>
    public float Duration => Exists(Asset) ? Asset.Duration : 0f;

    /// <summary>Seconds into the asset. May be set at any time; the events that this jumps over are left out.</summary>
    public float Time
    {
        get => field;
        set => (field, calledUntil) = (value, value);
    }

    public void Play(TimelineAsset asset)
    {
        Asset = asset;
        Play();
    }

    /// <summary>Goes on after a pause, else begins anew. Shows its first picture at once.</summary>
    public void Play()
    {
        if (State == TimelineState.Paused)
        {
            Resume();
        }
        else if (Exists(Asset) && IsActiveAndEnabled)
        {
            State = TimelineState.Playing;
            Time = InitialTime;

            // Events at the very beginning are still to come.
            calledUntil -= 1e-5f;
            Evaluate();
        }
    }

    public void Pause() => State = State == TimelineState.Playing ? TimelineState.Paused : State;

    public void Resume() => State = State == TimelineState.Paused ? TimelineState.Playing : State;

    public void Stop()
    {
        if (State != TimelineState.Stopped)
        {
            State = TimelineState.Stopped;
            Callbacks.Raise(Stopped, this);
        }
    }

    /// <summary>Shows the picture of the present time, also while stopped or paused.</summary>
    public void Evaluate()
    {
        if (Exists(Asset))
        {
            (bound ??= new BoundTimeline(Asset, Transform)).Apply(Time);
        }
    }

    void ILateUpdate.LateUpdate()
    {
        if (State != TimelineState.Playing || Clock.Delta <= 0f || !Exists(Asset))
        {
            return;
        }

        var (asset, after) = (Asset, calledUntil);
        Time = MathF.Min(Time + Clock.Delta, asset.Duration);
        Evaluate();
        AnimationEvent.Call(asset.Events, Owner, after, Time);
        if (Time >= asset.Duration && State == TimelineState.Playing && Asset == asset)
        {
            Stop();
        }
    }

    protected override void OnEnabled()
    {
        if (PlaysOnEnable)
        {
            Play();
        }
    }

    protected override void OnDisabled() => Stop();
}
