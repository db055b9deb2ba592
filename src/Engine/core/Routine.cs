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
    private readonly Stack<IEnumerator> callStack = new();
    private object? yieldedValue;
    private int yieldFrame;

    internal Routine(IEnumerator steps, Component owner)
    {
        this.owner = owner;
        this.callStack.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>True if the routine waits for the end of a frame, not for the next frame.</summary>
    internal bool WaitsForEndOfFrame => ReferenceEquals(yieldedValue, Wait.EndOfFrame);

    /// <summary>
    /// False in the frame in which the routine yielded null or any other value that isn't a wait: it continues in the
    /// next frame.
    /// </summary>
    internal bool IsDue => yieldedValue is IWait || WaitsForEndOfFrame || yieldFrame != Clock.Frame;

    /// <summary>Ends the routine. The routine may call this itself.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            IsRunning = false;
            yieldedValue = null;
            owner.RemoveRoutine(this);
        }
    }

    bool IWait.KeepWaiting() => IsRunning;

    /// <summary>Runs the routine until its next wait, unless the current wait isn't over.</summary>
    internal void Resume()
    {
        if (yieldedValue is IWait wait && IsPending(wait))
        {
            return;
        }

        yieldedValue = null;
        while (IsRunning && RunStep())
        {
        }
    }

    /// <summary>Runs one step. Returns false if the routine has to wait or has ended.</summary>
    private bool RunStep()
    {
        try
        {
            var enumerator = callStack.Peek();
            if (!enumerator.MoveNext())
            {
                callStack.Pop();
                if (callStack.Count == 0)
                {
                    Stop();
                }

                return IsRunning;
            }

            switch (enumerator.Current)
            {
                case IEnumerator inner:
                    callStack.Push(inner);
                    return true;
                case IWait wait when !wait.KeepWaiting():
                    return true;
                case var yielded:
                    yieldedValue = yielded;
                    yieldFrame = Clock.Frame;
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
            return wait.KeepWaiting();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, owner.ToString());
            Stop();
            return true;
        }
    }
}
