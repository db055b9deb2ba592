using FleetEngine;

namespace FleetClient;

/// <summary>Sees to it that a loading screen stays long enough to be read.</summary>
internal sealed class LoadingScreenTime
{
    private const float LeastSeconds = 3f;

    /// <summary>Every how many frames it is looked at.</summary>
    private const int Step = 7;

    /// <summary>Real time; 0 while none is timed.</summary>
    private double start;
    private Action? waiting;
    private bool isOver;

    public void Begin() => (start, isOver) = (Clock.RealNow, false);

    /// <summary>Calls back now if the time is up, or as soon as it is. A later callback takes the place of this.</summary>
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

    /// <summary>Once a frame.</summary>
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
