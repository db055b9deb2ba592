namespace FleetEngine;

/// <summary>Runs frames according to the system clock.</summary>
public sealed partial class EngineHost
{
    /// <summary>Frames per second while the window is minimised. These frames aren't drawn.</summary>
    private const int MinimizedFrameRate = 15;

    /// <summary>
    /// Longest frame time in seconds. Only computers that were in standby exceed it, and a battle must not end because of
    /// that.
    /// </summary>
    private const double MaxFrameSeconds = 5;

    /// <summary>
    /// Runs frames at the target frame rate until the application quits or the given number of real seconds has passed.
    /// </summary>
    public void RunRealTime(double? maxSeconds = null)
    {
        Clock.UseRealTime();
        Open();
        var start = Clock.RealNow;
        var (lastFrameTime, nextFrameTime) = (start, start);
        while (!App.IsQuitting && !(Clock.RealNow - start >= maxSeconds))
        {
            var now = Clock.RealNow;
            RunFrame(Math.Min(now - lastFrameTime, MaxFrameSeconds));
            lastFrameTime = now;

            // Schedule relative to the previous due time, so that early or late frames don't change the average rate.
            nextFrameTime = Math.Max(nextFrameTime + 1.0 / (App.IsPaused ? MinimizedFrameRate : App.TargetFrameRate), now);
            SleepUntil(nextFrameTime);
        }
    }

    /// <summary>
    /// Waits until a time. Accurate to a millisecond; higher precision would need a busy loop in every frame.
    /// </summary>
    private static void SleepUntil(double time)
    {
        while (time - Clock.RealNow is > 0.0005 and var remaining)
        {
            Thread.Sleep(Math.Max((int)(remaining * 1000), 1));
        }
    }
}
