using FleetEngine;

namespace FleetClient;

/// <summary>
/// Blocks clicks while panels are loading or animated, by means of the waiting panel. The manager ends this after a
/// maximum time.
/// </summary>
internal sealed class PanelClickBlocker
{
    private const double MaxWaitSeconds = 5;

    private bool isWaiting;
    private double startTime;

    /// <summary>True if clicks are blocked by loading, false if by an animation.</summary>
    public bool IsBlockedByLoading { get; private set; }

    public bool IsOverdue => isWaiting && Clock.RealNow - startTime > MaxWaitSeconds;

    public void StartBlocking(bool isLoading)
    {
        (isWaiting, IsBlockedByLoading, startTime) = (true, isLoading, Clock.RealNow);
        RaiseWaiting();
    }

    public void StopBlocking()
    {
        isWaiting = false;
        RaiseWaiting();
    }

    public void Clear() => (isWaiting, IsBlockedByLoading, startTime) = (false, false, 0);

    private void RaiseWaiting() => NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.LoadUIRes, isWaiting);
}
