namespace FleetEngine;

/// <summary>Sound device. Calls <see cref="SoundRenderer.Render"/> for samples, on a thread of its own.</summary>
public interface IAudioOutput : IDisposable
{
    void Start(SoundRenderer renderer);
}
