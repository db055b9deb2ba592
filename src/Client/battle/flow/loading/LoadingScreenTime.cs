using FleetEngine;

namespace FleetClient;

/// <summary>Keeps a loading screen visible for at least 3 s.</summary>
internal sealed class LoadingScreenTime
{
    private const float LeastSeconds = 3f;

    /// <summary>Number of frames between checks.</summary>
    private const int Step = 7;

    /// <summary>Real time at which the minimum time began; 0 while no loading screen is timed.</summary>
    private double start;
    private Action? waiting;
    private bool isOver;

    /// <summary>True until the minimum time is over.</summary>
    public bool IsRunning => start > 0;

    public void Begin() => (start, isOver) = (Clock.RealNow, false);

    /// <summary>
    /// Calls back once the minimum time is over, or at once if it already is. Replaces an earlier callback.
    /// </summary>
    public void WhenOver(Action callback)
    {
        if (isOver)
        {
            isOver = false;
            callback();
        }
        else
        {
            waiting = callback;
        }
    }

    /// <summary>Calls back once the minimum time is over. Call every frame.</summary>
    public void Update()
    {
        if (start > 0 && Clock.Frame % Step == 0 && GameSceneManager.Instance.GetProgress() >= 1
            && Clock.RealNow - start >= LeastSeconds)
        {
            var callback = waiting;
            (start, waiting, isOver) = (0, null, callback is null);
            callback?.Invoke();
        }
    }

    public void Stop() => (start, waiting) = (0, null);
}
