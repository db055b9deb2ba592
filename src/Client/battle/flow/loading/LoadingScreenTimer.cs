using FleetEngine;

namespace FleetClient;

/// <summary>Keeps a loading screen visible for at least 3 s.</summary>
internal sealed class LoadingScreenTimer
{
    private const float MinSeconds = 3f;

    /// <summary>Number of frames between checks.</summary>
    private const int FramesPerCheck = 7;

    /// <summary>Real time at which the minimum time began; 0 while no loading screen is timed.</summary>
    private double startTime;
    private Action? endCallback;
    private bool hasEnded;

    /// <summary>True until the minimum time is over.</summary>
    public bool IsRunning => startTime > 0;

    public void Begin() => (startTime, hasEnded) = (Clock.RealNow, false);

    /// <summary>
    /// Calls back once the minimum time is over, or at once if it already is. Replaces an earlier callback.
    /// </summary>
    public void CallWhenFinished(Action callback)
    {
        if (hasEnded)
        {
            hasEnded = false;
            callback();
        }
        else
        {
            endCallback = callback;
        }
    }

    /// <summary>Calls back once the minimum time is over. Call every frame.</summary>
    public void Update()
    {
        if (startTime > 0 && Clock.Frame % FramesPerCheck == 0 && GameSceneManager.Instance.GetProgress() >= 1
            && Clock.RealNow - startTime >= MinSeconds)
        {
            var callback = endCallback;
            (startTime, endCallback, hasEnded) = (0, null, callback is null);
            callback?.Invoke();
        }
    }

    public void Stop() => (startTime, endCallback) = (0, null);
}
