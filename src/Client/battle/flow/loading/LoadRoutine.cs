using FleetEngine;

namespace FleetClient;

/// <summary>
/// Coroutine over several frames. Starts immediately. Each step waits until its condition is true, and continues in the same
/// frame if it already is.
/// </summary>
internal sealed class LoadRoutine
{
    private IEnumerator<Func<bool>>? steps;

    public bool IsRunning => steps is not null;

    /// <summary>Condition that is true from the next frame on.</summary>
    public static Func<bool> NextFrame()
    {
        var frame = Clock.Frame;
        return () => Clock.Frame != frame;
    }

    /// <param name="conditions">Returns the conditions to wait for, one after another.</param>
    public void Start(IEnumerable<Func<bool>> conditions)
    {
        steps = conditions.GetEnumerator();
        RunSteps(steps);
    }

    /// <summary>Continues the routine once its current condition is true. Call every frame.</summary>
    public void Update()
    {
        if (steps is { } currentSteps && currentSteps.Current())
        {
            RunSteps(currentSteps);
        }
    }

    public void Stop() => steps = null;

    /// <summary>Runs steps until one has to wait. Returns early if a step has stopped or restarted the routine.</summary>
    private void RunSteps(IEnumerator<Func<bool>> currentSteps)
    {
        try
        {
            while (currentSteps.MoveNext())
            {
                if (steps != currentSteps || !currentSteps.Current())
                {
                    return;
                }
            }
        }
        catch
        {
            RemoveIfCurrent(currentSteps);
            throw;
        }

        RemoveIfCurrent(currentSteps);
    }

    private void RemoveIfCurrent(IEnumerator<Func<bool>> currentSteps) => steps = steps == currentSteps ? null : steps;
}
