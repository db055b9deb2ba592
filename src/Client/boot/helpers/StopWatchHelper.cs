/*
 * Tracks only whether Init or Destroy was called last; starting and ending a stopwatch do nothing,
 * so they need no prior Init.
 */
namespace FleetClient;

/// <summary>Named stopwatches for profiling. Measure nothing in this build.</summary>
public static class StopWatchHelper
{
    private static Dictionary<string, ValueStopwatch>? watches;

    public static bool isInit => watches is not null;

    public static void Init() => watches = [];

    public static void Destroy()
    {
        watches?.Clear();
        // Null is what makes isInit false; an empty dictionary still counts as initialized.
        watches = null;
    }

    public static void StartStopWatch(string name)
    {
    }

    public static void EndStopWatch(string name, bool isLog = true)
    {
    }
}
