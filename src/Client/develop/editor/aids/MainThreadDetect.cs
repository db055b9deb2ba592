using FleetEngine;

namespace FleetClient;

/// <summary>
/// Main thread watchdog: a background thread that logs an error and stops if the game no longer renders frames.
/// </summary>
public static class MainThreadDetect
{
    private const int m_checkInterval = 3000;
    private const int MaxChecks = 3000;

    /// <summary>Number of consecutive checks without a new frame that count as a hang.</summary>
    private const int MaxStalledChecks = 4;

    private static ManualResetEventSlim? currentStopEvent;
    private static Thread? m_thisThread;

    /// <summary>Set to true while the window isn't visible, because the game may then be paused.</summary>
    public static bool IsPaused { get; set; }

    public static void Start()
    {
        Close();
        var stopEvent = currentStopEvent = new ManualResetEventSlim();
        m_thisThread = new Thread(() => CheckMainThread(stopEvent)) { IsBackground = true, Name = "main thread watch" };
        m_thisThread.Start();
    }

    public static void Close()
    {
        currentStopEvent?.Set();
        (currentStopEvent, m_thisThread, IsPaused) = (null, null, false);
    }

    /// <summary>Returns true if a counter hasn't changed for several checks.</summary>
    /// <param name="getCounter">Returns the counter's current value.</param>
    /// <param name="waitForCheck">Waits for the next check. Returns false to stop.</param>
    internal static bool HasStalled(Func<int> getCounter, Func<bool> waitForCheck)
    {
        var stalledChecks = 0;
        for (var i = 0; i < MaxChecks && stalledChecks < MaxStalledChecks; i++)
        {
            var previousValue = getCounter();
            if (!waitForCheck())
            {
                return false;
            }

            stalledChecks = getCounter() == previousValue ? stalledChecks + 1 : 0;
        }

        return stalledChecks == MaxStalledChecks;
    }

    private static void CheckMainThread(ManualResetEventSlim stopEvent)
    {
        if (HasStalled(static () => IsPaused ? Environment.TickCount : Clock.Frame, () => !stopEvent.Wait(m_checkInterval)))
        {
            EngineLog.Error($"The main thread is blocked: no frame after {Clock.Frame} was completed within "
                + $"{m_checkInterval * MaxStalledChecks / 1000} s.");
        }
    }
}
