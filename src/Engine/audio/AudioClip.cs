namespace FleetEngine;

/// <summary>A sound that sources play.</summary>
public sealed class AudioClip(string name, SoundData data) : Asset(name)
{
    /// <summary>Seconds.</summary>
    public float Length => (float)Data.Seconds;

    internal SoundData Data { get; } = data;
}
