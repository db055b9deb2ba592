namespace FleetEngine;

/// <summary>
/// Base class of video clips, with optional sound. <see cref="VideoPlayer"/> controls the time; a clip only draws the frame
/// for a given time.
/// </summary>
public abstract class VideoClip(string name) : Asset(name)
{
    /// <summary>Length of the clip in seconds.</summary>
    public abstract float Duration { get; }

    /// <summary>Sound of the clip, which starts together with the video. Null for none.</summary>
    [Authored]
    public AudioClip? Sound { get; set; }

    /// <summary>Creates a playback instance. Each player has its own.</summary>
    internal abstract VideoPlayback Open();
}
