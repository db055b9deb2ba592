using System.Collections;

namespace FleetEngine;

/// <summary>
/// A coroutine: a method that runs in steps over several frames, started by <see cref="Component.StartRoutine"/>. It can
/// yield null to wait for the next frame, <see cref="Wait.EndOfFrame"/>, an <see cref="IWait"/>, another routine, or an
/// IEnumerator to run first.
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

    /// <summary>True if the routine waits for the end of a frame, not for the next frame.</summary>
    internal bool WaitsForEndOfFrame => ReferenceEquals(pending, Wait.EndOfFrame);

    /// <summary>
    /// False in the frame in which the routine yielded null or any other value that isn't a wait: it continues in the
    /// next frame.
    /// </summary>
    internal bool IsDue => pending is IWait || WaitsForEndOfFrame || pausedInFrame != Clock.Frame;

    /// <summary>Ends the routine. The routine may call this itself.</summary>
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

    /// <summary>Runs the routine until its next wait, unless the current wait isn't over.</summary>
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

    /// <summary>Runs one step. Returns false if the routine has to wait or has ended.</summary>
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
