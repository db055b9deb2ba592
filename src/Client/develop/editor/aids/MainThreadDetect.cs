using FleetEngine;

namespace FleetClient;

/// <summary>
/// Main thread watchdog: a background thread that logs an error and stops if the game no longer renders frames.
/// </summary>
public static class MainThreadDetect
{
    private const int m_checkInterval = 3000;
    private const int MostChecks = 3000;

    /// <summary>Number of consecutive checks without a new frame that count as a hang.</summary>
    private const int StallChecks = 4;

    private static ManualResetEventSlim? closing;
    private static Thread? m_thisThread;

    /// <summary>Set to true while the window isn't visible, because the game may then be paused.</summary>
    public static bool IsPaused { get; set; }

    public static void Start()
    {
        Close();
        var end = closing = new ManualResetEventSlim();
        m_thisThread = new Thread(() => CheckMainThread(end)) { IsBackground = true, Name = "main thread watch" };
        m_thisThread.Start();
    }

    public static void Close()
    {
        closing?.Set();
        (closing, m_thisThread, IsPaused) = (null, null, false);
    }

    /// <summary>Returns true if a counter hasn't changed for several checks.</summary>
    /// <param name="counter">Returns the counter's current value.</param>
    /// <param name="wait">Waits for the next check. Returns false to stop.</param>
    internal static bool HasStalled(Func<int> counter, Func<bool> wait)
    {
        var stalls = 0;
        for (var i = 0; i < MostChecks && stalls < StallChecks; i++)
        {
            var before = counter();
            if (!wait())
            {
                return false;
            }

            stalls = counter() == before ? stalls + 1 : 0;
        }

        return stalls == StallChecks;
    }

    private static void CheckMainThread(ManualResetEventSlim end)
    {
        if (HasStalled(static () => IsPaused ? Environment.TickCount : Clock.Frame, () => !end.Wait(m_checkInterval)))
        {
            EngineLog.Error($"The main thread is blocked: no frame after {Clock.Frame} was completed within "
                + $"{m_checkInterval * StallChecks / 1000} s.");
        }
    }
}
