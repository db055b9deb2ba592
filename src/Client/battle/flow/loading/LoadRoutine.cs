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

    /// <param name="work">Returns the conditions to wait for, one after another.</param>
    public void Start(IEnumerable<Func<bool>> work)
    {
        steps = work.GetEnumerator();
        Go(steps);
    }

    /// <summary>Continues the routine once its current condition is true. Call every frame.</summary>
    public void Update()
    {
        if (steps is { } work && work.Current())
        {
            Go(work);
        }
    }

    public void Stop() => steps = null;

    /// <summary>Runs steps until one has to wait. Returns early if a step has stopped or restarted the routine.</summary>
    private void Go(IEnumerator<Func<bool>> work)
    {
        try
        {
            while (work.MoveNext())
            {
                if (steps != work || !work.Current())
                {
                    return;
                }
            }
        }
        catch
        {
            Forget(work);
            throw;
        }

        Forget(work);
    }

    private void Forget(IEnumerator<Func<bool>> work) => steps = steps == work ? null : steps;
}
