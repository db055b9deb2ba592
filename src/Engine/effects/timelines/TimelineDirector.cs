namespace FleetEngine;

public enum TimelineState
{
    Stopped,
    Playing,
    Paused,
}

/// <summary>
/// Plays a <see cref="TimelineAsset"/> once on its object and children, in scaled time. Stops at the end, or when
/// disabled.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.BeforeAll)]
public sealed class TimelineDirector : Component, ILateUpdate
{
    private BoundTimeline? boundTimeline;
    private float lastEventTime;

    /// <summary>Raised whenever a playing or paused timeline stops.</summary>
    public event Action<TimelineDirector>? Stopped;

    /// <summary>Timeline to play. Setting another one stops playback.</summary>
    [Authored]
    public TimelineAsset? Asset
    {
        get => field;
        set
        {
            if (field != value)
            {
                Stop();
                (field, boundTimeline) = (value, null);
            }
        }
    }

    /// <summary>Position in seconds at which <see cref="Play()"/> starts.</summary>
    [Authored]
    public float InitialTime { get; set; }

    /// <summary>True to start whenever the component is enabled.</summary>
    [Authored]
    public bool PlaysOnEnable { get; set; }

    public TimelineState State { get; private set; }

    /// <summary>Duration of the asset in seconds. 0 without an asset.</summary>
    public float Duration => Exists(Asset) ? Asset.Duration : 0f;

    /// <summary>Position in seconds. Setting it skips the events in between.</summary>
    public float Time
    {
        get => field;
        set => (field, lastEventTime) = (value, value);
    }

    public void Play(TimelineAsset asset)
    {
        Asset = asset;
        Play();
    }

    /// <summary>
    /// Resumes if paused, otherwise plays from <see cref="InitialTime"/>. Applies the first frame immediately.
    /// </summary>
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

            // Include events at the start position.
            lastEventTime -= 1e-5f;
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

    /// <summary>Applies the current time to all objects, also while stopped or paused.</summary>
    public void Evaluate()
    {
        if (Exists(Asset))
        {
            (boundTimeline ??= new BoundTimeline(Asset, Transform)).Apply(Time);
        }
    }

    void ILateUpdate.LateUpdate()
    {
        if (State != TimelineState.Playing || Clock.Delta <= 0f || !Exists(Asset))
        {
            return;
        }

        var (asset, previousTime) = (Asset, lastEventTime);
        Time = MathF.Min(Time + Clock.Delta, asset.Duration);
        Evaluate();
        AnimationEvent.Call(asset.Events, Owner, previousTime, Time);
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
