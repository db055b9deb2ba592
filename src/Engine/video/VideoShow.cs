namespace FleetEngine;

/// <summary>A clip that a player has open. Main thread only.</summary>
internal abstract class VideoShow : IDisposable
{
    /// <summary>Has the picture of a moment drawn in this frame.</summary>
    /// <param name="time">Seconds into the clip; may jump.</param>
    public abstract void Draw(float time, RenderTexture target);

    /// <summary>Nothing is drawn until the next call; the last picture stays.</summary>
    public abstract void Rest();

    public abstract void Dispose();
}
