namespace FleetEngine;

/// <summary>
/// Changes of object properties over time. Objects are found by path, relative to the object that plays the clip, so many
/// objects can use the same clip.
/// </summary>
public sealed class AnimationClip(string name = "") : Asset(name)
{
    private float? length;

    /// <summary>Duration in seconds. By default the time of the last key or event.</summary>
    [Authored]
    public float Length
    {
        get => length ??= MathF.Max(
            Tracks.Select(static track => track.Duration).DefaultIfEmpty().Max(),
            Events.Select(static animationEvent => animationEvent.Time).DefaultIfEmpty().Max());
        set => length = value;
    }

    [Authored]
    public bool Loops { get; set; }

    [Authored]
    public List<AnimationTrack> Tracks { get; set; } = [];

    /// <summary>Methods to call at certain times. Events can be added while the clip plays.</summary>
    [Authored]
    public List<AnimationEvent> Events { get; set; } = [];
}
