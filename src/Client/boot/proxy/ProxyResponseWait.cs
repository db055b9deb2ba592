using FleetEngine;

namespace FleetClient;

/// <summary>
/// Waits for the reply of the login proxy, at most 15 real seconds. Yield it in a coroutine, then read
/// <see cref="Result"/>. Main thread only.
/// </summary>
internal sealed class ProxyResponseWait : IWait
{
    private const double Patience = 15;

    private readonly double end = Clock.RealNow + Patience;
    private bool isOver;

    public ProxyResult Result { get; private set; }

    /// <summary>Ends the wait with this result. Ignored after the timeout.</summary>
    public void Answer(ProxyResult result)
    {
        if (!isOver)
        {
            (Result, isOver) = (result, true);
        }
    }

    bool IWait.KeepWaiting()
    {
        isOver |= Clock.RealNow > end;
        return !isOver;
    }
}
