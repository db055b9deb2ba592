namespace FleetEngine;

/// <summary>An asynchronous change of scenes. While activation is not allowed it stands ready at 0.9.</summary>
public sealed class SceneLoad : IWait
{
    private readonly Action finish;
    private readonly int firstFrame = Clock.Frame;

    internal SceneLoad(Action finish) => this.finish = finish;

    /// <summary>0 to 1; 0.9 when all that is missing is the activation.</summary>
    public float Progress { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Switch it off at once after the request to hold the scene back.</summary>
    public bool AllowActivation { get; set; } = true;

    bool IWait.Advance() => !IsDone;

    internal void Step()
    {
        if (Progress < 0.9f)
        {
            Progress = 0.9f;
        }
        else if (AllowActivation && Clock.Frame != firstFrame)
        {
            // Marked first: the scene's own first callbacks may ask.
            Progress = 1f;
            IsDone = true;
            finish();
        }
    }
}
