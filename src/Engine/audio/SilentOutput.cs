namespace FleetEngine;

/// <summary>Sound output without a device. Sources still loop and end on time, because they follow the clock.</summary>
public sealed class SilentOutput : IAudioOutput
{
    public void Start(SoundRenderer renderer)
    {
    }

    public void Dispose()
    {
    }
}
