namespace FleetEngine;

/// <summary>A sound that sources play.</summary>
public sealed class AudioClip : Asset
{
    public AudioClip(string name, SoundData data)
        : this(name, (ISound)data)
    {
    }

    internal AudioClip(string name, ISound sound)
        : base(name) => Sound = sound;

    /// <summary>Seconds.</summary>
    public float Length => (float)Sound.Seconds;

    internal ISound Sound { get; }
}
