using FleetEngine;

namespace FleetClient;

/// <summary>
/// Blocks clicks while panels are loading or animated, by means of the waiting panel. The manager ends this after a
/// maximum time.
/// </summary>
internal sealed class PanelWait
{
    private const double LongestWait = 5;

    private bool waiting;
    private double since;

    /// <summary>True if clicks are blocked by loading, false if by an animation.</summary>
    public bool byLoad { get; private set; }

    public bool IsOverdue => waiting && Clock.RealNow - since > LongestWait;

    public void Begin(bool isLoad)
    {
        (waiting, byLoad, since) = (true, isLoad, Clock.RealNow);
        Tell();
    }

    public void End()
    {
        waiting = false;
        Tell();
    }

    public void Clear() => (waiting, byLoad, since) = (false, false, 0);

    private void Tell() => NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.LoadUIRes, waiting);
}
