using FleetEngine;

namespace FleetClient;

/// <summary>
/// Keeps clicks away while panels load or move, by a reason of the waiting screen. Nothing may keep them away for long.
/// </summary>
internal sealed class PanelWait
{
    private const double LongestWait = 5;

    private bool waiting;
    private double since;

    /// <summary>Clicks are kept away for a load, not for a panel that moves.</summary>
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
