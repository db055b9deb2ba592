namespace FleetEngine;

/// <summary>
/// Base class of video clips, with optional sound. <see cref="VideoPlayer"/> controls the time; a clip only draws the frame
/// for a given time.
/// </summary>
public abstract class VideoClip(string name) : Asset(name)
{
    /// <summary>Seconds.</summary>
    public abstract float Duration { get; }

    /// <summary>Starts together with the video.</summary>
    [Authored]
    public AudioClip? Sound { get; set; }

    /// <summary>Creates a playback instance. Each player has its own.</summary>
    internal abstract VideoShow Open();
}
