using FleetEngine;

namespace FleetClient;

/// <summary>
/// Waits for the reply of the login proxy, at most 15 real seconds. Yield it in a coroutine, then read
/// <see cref="Result"/>. Main thread only.
/// </summary>
internal sealed class ProxyResponseWait : IWait
{
    private const double TimeoutSeconds = 15;

    private readonly double endTime = Clock.RealNow + TimeoutSeconds;
    private bool isDone;

    public ProxyResult Result { get; private set; }

    /// <summary>Ends the wait with this result. Ignored after the timeout.</summary>
    public void Complete(ProxyResult result)
    {
        if (!isDone)
        {
            (Result, isDone) = (result, true);
        }
    }

    bool IWait.KeepWaiting()
    {
        isDone |= Clock.RealNow > endTime;
        return !isDone;
    }
}
