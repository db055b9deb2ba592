using System.Collections;

namespace FleetEngine;

/// <summary>
/// A method that runs in steps over frames, see <see cref="Component.StartRoutine"/>. It yields null for the next
/// frame, <see cref="Wait.EndOfFrame"/>, an <see cref="IWait"/>, another routine, or steps of its own kind to run
/// first.
/// </summary>
public sealed class Routine : IWait
{
    private readonly Component owner;
    private readonly Stack<IEnumerator> steps = new();
    private object? pending;
    private int pausedInFrame;

    internal Routine(IEnumerator steps, Component owner)
    {
        this.owner = owner;
        this.steps.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>Waits for the end of a frame instead of the next one's routines.</summary>
    internal bool WaitsForEndOfFrame => ReferenceEquals(pending, Wait.EndOfFrame);

    /// <summary>
    /// False in the frame in which the routine asked for the next one; whatever is no wait asks for it as null does.
    /// </summary>
    internal bool IsDue => pending is IWait || WaitsForEndOfFrame || pausedInFrame != Clock.Frame;

    /// <summary>Ends the routine where it stands; safe from inside.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            IsRunning = false;
            pending = null;
            owner.Forget(this);
        }
    }

    bool IWait.Advance() => IsRunning;

    /// <summary>Goes on if what it waited for is over, up to the next thing that isn't.</summary>
    internal void Resume()
    {
        if (pending is IWait wait && IsPending(wait))
        {
            return;
        }

        pending = null;
        while (IsRunning && Step())
        {
        }
    }

    /// <summary>Runs one step; false when the routine has to wait or is over.</summary>
    private bool Step()
    {
        try
        {
            var current = steps.Peek();
            if (!current.MoveNext())
            {
                steps.Pop();
                if (steps.Count == 0)
                {
                    Stop();
                }

                return IsRunning;
            }

            switch (current.Current)
            {
                case IEnumerator inner:
                    steps.Push(inner);
                    return true;
                case IWait wait when !wait.Advance():
                    return true;
                case var next:
                    pending = next;
                    pausedInFrame = Clock.Frame;
                    return false;
            }
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, owner.ToString());
            Stop();
            return false;
        }
    }

    private bool IsPending(IWait wait)
    {
        try
        {
            return wait.Advance();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, owner.ToString());
            Stop();
            return true;
        }
    }
}
