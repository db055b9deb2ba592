namespace FleetEngine;

/// <summary>The driver that follows the machine's clock.</summary>
public sealed partial class EngineHost
{
    /// <summary>Frames per second of a minimised window, which draws none of them.</summary>
    private const int HiddenFrameRate = 15;

    /// <summary>Seconds. Only a machine that has slept takes longer, and a battle must not be over by that.</summary>
    private const double LongestFrame = 5;

    /// <summary>
    /// Runs frames at the wanted rate until the application quits or the given real seconds are over.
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

            // A frame that comes a little early or late doesn't move those after it, so the rate is kept.
            due = Math.Max(due + 1.0 / (App.IsPaused ? HiddenFrameRate : App.TargetFrameRate), now);
            SleepUntil(due);
        }
    }

    /// <summary>To the nearest millisecond: to be exact a processor would have to spin for that long in each frame.</summary>
    private static void SleepUntil(double due)
    {
        while (due - Clock.RealNow is > 0.0005 and var left)
        {
            Thread.Sleep(Math.Max((int)(left * 1000), 1));
        }
    }
}
