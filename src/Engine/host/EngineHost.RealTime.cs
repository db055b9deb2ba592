namespace FleetEngine;

/// <summary>Runs frames according to the system clock.</summary>
public sealed partial class EngineHost
{
    /// <summary>Frames per second while the window is minimised. These frames aren't drawn.</summary>
    private const int HiddenFrameRate = 15;

    /// <summary>
    /// Longest frame time in seconds. Only computers that were in standby exceed it, and a battle must not end because of
    /// that.
    /// </summary>
    private const double LongestFrame = 5;

    /// <summary>
    /// Runs frames at the target frame rate until the application quits or the given number of real seconds has passed.
    /// </summary>
    public void RunRealTime(double? forSeconds = null)
    {
        Clock.FollowRealTime();
        Open();
        var start = Clock.RealNow;
        var (last, due) = (start, start);
        while (!App.IsQuitting && !(Clock.RealNow - start >= forSeconds))
        {
            var now = Clock.RealNow;
            RunFrame(Math.Min(now - last, LongestFrame));
            last = now;

            // Schedule relative to the previous due time, so that early or late frames don't change the average rate.
            due = Math.Max(due + 1.0 / (App.IsPaused ? HiddenFrameRate : App.TargetFrameRate), now);
            SleepUntil(due);
        }
    }

    /// <summary>
    /// Waits until a time. Accurate to a millisecond; higher precision would need a busy loop in every frame.
    /// </summary>
    private static void SleepUntil(double due)
    {
        while (due - Clock.RealNow is > 0.0005 and var left)
        {
            Thread.Sleep(Math.Max((int)(left * 1000), 1));
        }
    }
}
