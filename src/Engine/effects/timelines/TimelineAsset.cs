namespace FleetEngine;

/// <summary>
/// Timeline of a cut scene: when objects are visible, clips play and events are called. Objects are found by path,
/// relative to the <see cref="TimelineDirector"/> that plays it.
/// </summary>
public sealed class TimelineAsset(string name = "") : Asset(name)
{
    private float? duration;

    /// <summary>Duration in seconds. By default the time at which the last entry ends.</summary>
    [Authored]
    public float Duration
    {
        get => duration ??= Shows.Select(static show => show.End)
            .Concat(Clips.Select(static clip => clip.End))
            .Concat(Events.Select(static animationEvent => animationEvent.Time))
            .DefaultIfEmpty().Max();
        set => duration = value;
    }

    [Authored]
    public List<TimelineActivation> Shows { get; set; } = [];

    [Authored]
    public List<TimelineClip> Clips { get; set; } = [];

    [Authored]
    public List<AnimationEvent> Events { get; set; } = [];
}
