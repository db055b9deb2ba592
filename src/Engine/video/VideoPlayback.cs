namespace FleetEngine;

/// <summary>Playback instance of a video clip. Main thread only.</summary>
internal abstract class VideoPlayback : IDisposable
{
    /// <summary>Renders the frame for a time. Call once per frame.</summary>
    /// <param name="time">Seconds into the clip. May jump.</param>
    public abstract void Draw(float time, RenderTexture target);

    /// <summary>Stops rendering until the next <see cref="Draw"/>. The last frame stays in the texture.</summary>
    public abstract void Suspend();

    public abstract void Dispose();
}
