namespace FleetEngine;

/// <summary>Plays nothing. Sources follow the clock, so they loop and end all the same.</summary>
public sealed class SilentOutput : IAudioOutput
{
    public void Start(SoundRenderer renderer)
    {
    }

    public void Dispose()
    {
    }
}
