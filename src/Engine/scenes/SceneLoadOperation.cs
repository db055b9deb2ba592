namespace FleetEngine;

/// <summary>
/// Asynchronous loading or unloading of a scene. Progress stops at 0.9 until <see cref="AllowActivation"/> is true.
/// </summary>
public sealed class SceneLoadOperation : IWait
{
    private readonly Action activate;
    private readonly int firstFrame = Clock.Frame;

    internal SceneLoadOperation(Action finish) => this.activate = finish;

    /// <summary>Progress from 0 to 1. At 0.9, only the activation is left.</summary>
    public float Progress { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Set this to false right after starting the load to delay the activation.</summary>
    public bool AllowActivation { get; set; } = true;

    bool IWait.KeepWaiting() => !IsDone;

    internal void Update()
    {
        if (Progress < 0.9f)
        {
            Progress = 0.9f;
        }
        else if (AllowActivation && Clock.Frame != firstFrame)
        {
            // Set first, because callbacks of the new scene may read them.
            Progress = 1f;
            IsDone = true;
            activate();
        }
    }
}
