using FleetEngine;

namespace FleetClient;

/// <summary>
/// Watches from a thread of its own whether the game still goes from frame to frame, and writes an error when it doesn't.
/// That ends the watch.
/// </summary>
public static class MainThreadDetect
{
    private const int m_checkInterval = 3000;
    private const int MostChecks = 3000;

    /// <summary>So many checks in a row without a new frame are a stall.</summary>
    private const int StallChecks = 4;

    private static ManualResetEventSlim? closing;
    private static Thread? m_thisThread;

    /// <summary>A window that isn't shown may hold the game up, which is no stall.</summary>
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

    /// <summary>Whether a counter stood still for too long.</summary>
    /// <param name="counter">Reads it.</param>
    /// <param name="wait">Waits for the next check; false when there is to be none.</param>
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
            EngineLog.Error($"The main thread stands still: no frame after {Clock.Frame} came within "
                + $"{m_checkInterval * StallChecks / 1000} s.");
        }
    }
}
