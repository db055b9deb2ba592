namespace FleetEngine;

/// <summary>The driver that follows the machine's clock.</summary>
public sealed partial class EngineHost
{
    /// <summary>
    /// Runs frames at the wanted rate until the application quits or the given real seconds are over.
    /// </summary>
    public void RunRealTime(double? forSeconds = null)
    {
        Clock.FollowRealTime();
        Open();
        var start = Clock.RealNow;
        var last = start;
        while (!App.IsQuitting && !(Clock.RealNow - start >= forSeconds))
        {
            var now = Clock.RealNow;
            RunFrame(now - last);
            last = now;
            WaitUntil(now + 1.0 / App.TargetFrameRate);
        }
    }

    /// <summary>Sleeps for most of the time, which is never exact, and spins for the rest.</summary>
    private static void WaitUntil(double due)
    {
        while (due - Clock.RealNow is > 0 and var left)
        {
            if (left > 0.002)
            {
                Thread.Sleep(TimeSpan.FromSeconds(left - 0.0015));
            }
            else
            {
                Thread.SpinWait(64);
            }
        }
    }
}
