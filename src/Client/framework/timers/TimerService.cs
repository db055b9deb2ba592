namespace Orv;

/// <summary>
/// What the timers on the wall clock and on logic frames share. Timers run in the order they are due, equal ones in the
/// order they were made; one that is made or re-armed during a pass waits for the next. Main thread only.
/// </summary>
public abstract class TimerService : Entity
{
    private const int TimeTypeMax = 10000;

    private readonly MultiMap<long, long> TimeId = [];
    private readonly Queue<long> timeOutTimerIds = new();
    private ITimer?[] timerActions = [];

    /// <summary>The time of the last pass that found a timer pending.</summary>
    private long timeNow;

    /// <summary>The service's clock.</summary>
    private protected abstract long Now { get; }

    /// <summary>Has the handler of the type run once at that time. The timer stays until it is removed.</summary>
    /// <returns>The timer's id, as of all operations that make one.</returns>
    public long NewOnceTimer(long till, int type, object? args) =>
        Start(till, TimerClass.OnceTimer, till, type, args);

    /// <summary>Completes with true at that time, with false when cancelled.</summary>
    public OrvTask<bool> WaitTillAsync(long till, OrvCancellationToken? token = null) =>
        timeNow >= till ? Completed(true) : Wait(till, till, token);

    /// <summary>Removes a timer; false when there is none with that id any more.</summary>
    public bool Remove(long id)
    {
        if (id == 0 || GetChild<TimerAction>(id) is not { } timer)
        {
            return false;
        }

        timer.Dispose();
        return true;
    }

    /// <summary>Sets the caller's id to 0, then removes the timer.</summary>
    public bool Remove(ref long id)
    {
        var removed = id;
        id = 0;
        return Remove(removed);
    }

    /// <summary>Makes one handler of each class that is marked for timers.</summary>
    internal void FindHandlers()
    {
        timerActions = new ITimer?[TimeTypeMax];
        foreach (var type in EventSystem.Instance.GetTypes(typeof(TimerAttribute)))
        {
            if (Activator.CreateInstance(type) is not ITimer handler)
            {
                Log.Error($"Timer Action {type.Name} 需要继承 ITimer");
                continue;
            }

            foreach (TimerAttribute mark in type.GetCustomAttributes(typeof(TimerAttribute), inherit: false))
            {
                timerActions[mark.Type] = handler;
            }
        }
    }

    /// <summary>Runs all timers that are due.</summary>
    internal void RunExpired()
    {
        if (TimeId.Count > 0)
        {
            timeNow = Now;
            TimeId.TakeExpired(timeNow, timeOutTimerIds);
        }

        while (timeOutTimerIds.TryDequeue(out var id))
        {
            Run(id);
        }
    }

    /// <summary>Runs a timer, unless it was removed meanwhile. What its handler throws is logged.</summary>
    private protected bool Run(long id)
    {
        if (GetChild<TimerAction>(id) is not { } timer)
        {
            return false;
        }

        try
        {
            Run(timer);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }

        return true;
    }

    private protected long StartRepeated(long interval, int type, object? args) =>
        Start(Now + interval, TimerClass.RepeatedTimer, interval, type, args);

    private protected OrvTask<bool> WaitFor(long duration, OrvCancellationToken? token) =>
        duration == 0 ? Completed(true) : Wait(Now + duration, duration, token);

    /// <summary>Puts a timer where its time will find it.</summary>
    private protected virtual void Register(long till, TimerAction timer) => TimeId.Add(till, timer.Id);

    private long Start(long till, TimerClass timerClass, long time, int type, object? args)
    {
        var timer = AddChild<TimerAction, TimerClass, long, int, object?>(timerClass, time, type, args, true);
        Register(till, timer);
        return timer.Id;
    }

    private void Run(TimerAction timer)
    {
        switch (timer.TimerClass)
        {
            case TimerClass.OnceTimer:
                Handle(timer);
                break;
            case TimerClass.RepeatedTimer:
                Register(Now + timer.Time, timer);
                Handle(timer);
                break;
            case TimerClass.OnceWaitTimer:
                var waiting = (OrvTask<bool>)timer.Object!;
                timer.Dispose();
                waiting.SetResult(true);
                break;
        }
    }

    private void Handle(TimerAction timer)
    {
        if (timerActions[timer.Type] is { } handler)
        {
            handler.Handle(timer.Object);
        }
        else
        {
            Log.Error($"not found timer action: {timer.Type}");
        }
    }

    private OrvTask<bool> Wait(long till, long time, OrvCancellationToken? token)
    {
        if (token.IsCancel())
        {
            return Completed(false);
        }

        var waiting = OrvTask<bool>.Create(true);
        var id = Start(till, TimerClass.OnceWaitTimer, time, TimerType.WaitTimer, waiting);
        return token == null ? waiting : WaitUnlessCancelled(waiting, id, token);
    }

    private async OrvTask<bool> WaitUnlessCancelled(OrvTask<bool> waiting, long id, OrvCancellationToken token)
    {
        token.Add(Cancel);
        try
        {
            // A token may be cancelled without running its callbacks: then the wait is as long as ever, but in vain.
            return await waiting && !token.IsCancel();
        }
        finally
        {
            token.Remove(Cancel);
        }

        void Cancel()
        {
            if (Remove(id))
            {
                waiting.SetResult(false);
            }
        }
    }

    private static OrvTask<bool> Completed(bool result)
    {
        var task = OrvTask<bool>.Create(true);
        task.SetResult(result);
        return task;
    }
}
