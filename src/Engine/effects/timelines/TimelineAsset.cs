namespace FleetEngine;

/// <summary>
/// What happens when in a cut scene: which objects show, which clips play on them, and what is called. Objects are
/// named by their paths from the <see cref="TimelineDirector"/> that plays it.
/// </summary>
public sealed class TimelineAsset(string name = "") : Asset(name)
{
    private float? duration;

    /// <summary>Seconds; unless set, until all is over.</summary>
    [Authored]
    public float Duration
    {
        get => duration ??= Shows.Select(static show => show.End)
            .Concat(Clips.Select(static clip => clip.End))
            .Concat(Events.Select(static happening => happening.Time))
            .DefaultIfEmpty().Max();
        set => duration = value;
    }

    [Authored]
    public List<TimelineShow> Shows { get; set; } = [];

    [Authored]
    public List<TimelineClip> Clips { get; set; } = [];

    [Authored]
    public List<AnimationEvent> Events { get; set; } = [];
}
