using System.Diagnostics;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The framework without a game: what the servers of the sample game run on, in a program of their own. One frame and
/// one logic step follow each other, 30 times a second.
/// </summary>
public sealed class WorldProcess : System.IDisposable
{
    private static readonly TimeSpan stepTime = TimeSpan.FromSeconds(1) / 30;

    private readonly Stopwatch clock = Stopwatch.StartNew();
    private TimeSpan next;

    /// <summary>The calling thread becomes the main thread.</summary>
    public WorldProcess()
    {
        ThreadSynchronizationContext.Instance.Install();
        OrvTask.ExceptionHandler += Log.Error;
        Log.ILog = new EngineLogger();
        EventSystem.Instance.Add([.. typeof(Game).Assembly.GetTypes(), .. typeof(WorldProcess).Assembly.GetTypes()]);
        Game.Scene.AddComponent<TimerComponent>();
    }

    /// <summary>Runs the next frame when its time has come.</summary>
    public void Step()
    {
        if (next - clock.Elapsed is { Ticks: > 0 } early)
        {
            Thread.Sleep(early);
        }

        // After a pause of the machine time goes on from there; nothing is made up for.
        next = (next < clock.Elapsed - stepTime ? clock.Elapsed : next) + stepTime;
        Frame();
    }

    /// <summary>Runs the next frame at once.</summary>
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
