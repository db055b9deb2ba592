using FleetEngine;

namespace FleetClient;

/// <summary>
/// Work that goes on over several frames. It begins at once; each step waits until its condition holds, which costs no
/// frame when it holds already. Nothing of it is left after <see cref="Stop"/>.
/// </summary>
internal sealed class LoadRoutine
{
    private IEnumerator<Func<bool>>? steps;

    public bool IsRunning => steps is not null;

    /// <summary>A condition that holds from the next frame on.</summary>
    public static Func<bool> NextFrame()
    {
        var frame = Clock.Frame;
        return () => Clock.Frame != frame;
    }

    /// <param name="work">Gives the condition that it waits for next.</param>
    public void Start(IEnumerable<Func<bool>> work)
    {
        steps = work.GetEnumerator();
        Go(steps);
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (steps is { } work && work.Current())
        {
            Go(work);
        }
    }

    public void Stop() => steps = null;

    /// <summary>The work may have stopped this, or begun anew, from within.</summary>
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
