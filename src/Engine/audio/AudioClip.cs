/*
 * Wraps a sound, either decoded samples or a streamed file, as a named asset that an AudioSource
 * plays.
 */
namespace FleetEngine;

public sealed class AudioClip : Asset
{
    public AudioClip(string name, SoundData data)
        : this(name, (ISound)data)
    {
    }

    internal AudioClip(string name, ISound sound)
        : base(name) => Sound = sound;

    /// <summary>Duration of the sound in seconds.</summary>
    public float Length => (float)Sound.Seconds;

    internal ISound Sound { get; }
}
