namespace FleetEngine;

/// <summary>Sound output without a device. Sources still loop and end on time, because they follow the clock.</summary>
public sealed class NullAudioOutput : IAudioOutput
{
    public void Start(SoundRenderer renderer)
    {
    }

    public void Dispose()
    {
    }
}
