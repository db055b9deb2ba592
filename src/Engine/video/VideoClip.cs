namespace FleetEngine;

/// <summary>
/// Pictures over time, with a sound. <see cref="VideoPlayer"/> keeps the time; a clip of another make only has to draw
/// the picture of any moment.
/// </summary>
public abstract class VideoClip(string name) : Asset(name)
{
    /// <summary>Seconds.</summary>
    public abstract float Duration { get; }

    /// <summary>Begins with the pictures.</summary>
    [Authored]
    public AudioClip? Sound { get; set; }

    /// <summary>Gets ready to be shown. Each player has a show of its own.</summary>
    internal abstract VideoShow Open();
}
