using System.Collections;
using FleetEngine;

namespace FleetClient;

/// <summary>Runs one coroutine, which can be paused, resumed and stopped. Create a new handler for each run.</summary>
public sealed class CoroutineHandler(IEnumerator? c)
{
    /// <summary>Raised once at the end: false if the coroutine ran to completion, true if it was stopped or failed.</summary>
    public event Action<bool>? OnCompleted;

    public IEnumerator? Coroutine { get; set; } = c;

    public bool Paused { get; set; }

    public bool Running { get; set; }

    public bool Stopped { get; set; }

    public void Start()
    {
        if (Coroutine is null)
        {
            EngineLog.Info("Coroutine 未指定，避免直接调用该方法。");
            return;
        }

        Running = true;
        CoroutineDriver.Run(RunCoroutine());
    }

    public CoroutineHandler OnComplete(Action<bool> callback)
    {
        OnCompleted += callback;
        return this;
    }

    public void Pause() => Paused = true;

    public void Resume() => Paused = false;

    /// <summary>Stops the coroutine as soon as its current wait is over.</summary>
    public void Stop()
    {
        Running = false;
        Stopped = true;
    }

    private IEnumerator RunCoroutine()
    {
        yield return null;
        var routine = Coroutine;
        while (Running)
        {
            if (Paused)
            {
                yield return null;
            }
            else if (routine is not null && TryMoveNext(routine))
            {
                yield return routine.Current;
            }
            else
            {
                Running = false;
            }
        }

        OnCompleted?.Invoke(Stopped);
        OnCompleted = null;
        Coroutine = null;
    }

    private bool TryMoveNext(IEnumerator routine)
    {
        try
        {
            return routine.MoveNext();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            Stopped = true;
            return false;
        }
    }
}
