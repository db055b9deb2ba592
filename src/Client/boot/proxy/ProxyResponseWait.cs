using FleetEngine;

namespace FleetClient;

/// <summary>
/// The wait for the login proxy, 15 real seconds at most. A routine that yields it goes on with the
/// <see cref="Result"/>. Main thread.
/// </summary>
internal sealed class ProxyResponseWait : IWait
{
    private const double Patience = 15;

    private readonly double end = Clock.RealNow + Patience;
    private bool isOver;

    public ProxyResult Result { get; private set; }

    /// <summary>Ends the wait. What comes too late changes nothing.</summary>
    public void Answer(ProxyResult result)
    {
        if (!isOver)
        {
            (Result, isOver) = (result, true);
        }
    }

    bool IWait.Advance()
    {
        isOver |= Clock.RealNow > end;
        return !isOver;
    }
}
