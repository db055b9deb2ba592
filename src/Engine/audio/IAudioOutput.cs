namespace FleetEngine;

/// <summary>A sound device. From its start on it takes samples from the renderer, on a thread of its own.</summary>
public interface IAudioOutput : IDisposable
{
    void Start(SoundRenderer renderer);
}
