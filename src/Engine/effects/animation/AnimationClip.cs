namespace FleetEngine;

/// <summary>
/// How some members of objects change over time. The objects are named by their paths from whoever plays the clip, so
/// one clip serves many.
/// </summary>
public sealed class AnimationClip(string name = "") : Asset(name)
{
    private float? length;

    /// <summary>Seconds; unless set, up to the last key or event.</summary>
    [Authored]
    public float Length
    {
        get => length ??= MathF.Max(
            Tracks.Select(static track => track.Duration).DefaultIfEmpty().Max(),
            Events.Select(static happening => happening.Time).DefaultIfEmpty().Max());
        set => length = value;
    }

    [Authored]
    public bool Loops { get; set; }

    [Authored]
    public List<AnimationTrack> Tracks { get; set; } = [];

    /// <summary>More may be added while the clip plays.</summary>
    [Authored]
    public List<AnimationEvent> Events { get; set; } = [];
}
