using System.Diagnostics;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Runs the framework without a game, as the process of the sample game's servers: 30 times a second, one frame and one
/// logic step.
/// </summary>
public sealed class HeadlessFrameworkLoop : System.IDisposable
{
    private static readonly TimeSpan stepTime = TimeSpan.FromSeconds(1) / 30;

    private readonly Stopwatch clock = Stopwatch.StartNew();
    private TimeSpan nextFrameTime;

    /// <summary>Makes the calling thread the main thread.</summary>
    public HeadlessFrameworkLoop()
    {
        ThreadSynchronizationContext.Instance.Install();
        OrvTask.ExceptionHandler += Log.Error;
        Log.ILog = new EngineLogger();
        EventSystem.Instance.Add([.. typeof(Game).Assembly.GetTypes(), .. typeof(HeadlessFrameworkLoop).Assembly.GetTypes()]);
        Game.Scene.AddComponent<TimerComponent>();
    }

    /// <summary>Waits for the next frame's time and runs it.</summary>
    public void RunNextFrame()
    {
        if (nextFrameTime - clock.Elapsed is { Ticks: > 0 } waitTime)
        {
            Thread.Sleep(waitTime);
        }

        // After a pause of the machine, skip the missed frames.
        nextFrameTime = (nextFrameTime < clock.Elapsed - stepTime ? clock.Elapsed : nextFrameTime) + stepTime;
        Frame();
    }

    /// <summary>Runs the next frame without waiting.</summary>
    public void Frame()
    {
        Game.Update();
        Game.FixedUpdate();
        Game.LateUpdate();
        Game.FrameFinish();
    }

    public void Dispose()
    {
        Game.Close();
        ThreadSynchronizationContext.Instance.Uninstall();
        OrvTask.ExceptionHandler -= Log.Error;
    }
}
