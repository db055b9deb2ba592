namespace Orv;

/// <summary>
/// What the timers on the wall clock and on logic frames share. Timers run in the order they are due, equal ones in the
/// order they were made; one that is made or re-armed during a pass waits for the next. Main thread only.
/// </summary>
public abstract partial class TimerService : Entity
{
    /// <summary>How many types of timers there can be.</summary>
    public const int TimeTypeMax = 10000;

    private const int ShortestInterval = 100;

    /// <summary>The timers that wait for their time, and how many were put here before them.</summary>
    private readonly PriorityQueue<long, (long Time, long Number)> pending = new();

    /// <summary>The timers that run in every pass: repeated ones without an interval.</summary>
    private readonly Queue<long> everyFrameTimer = new();
    private readonly Queue<long> timeOutTimerIds = new();
    private long lastNumber;

    /// <summary>The time of the last pass that found a timer pending.</summary>
    private long timeNow;

    /// <summary>The service's clock.</summary>
    private protected abstract long Now { get; }

    /// <summary>The handlers by the type of timer.</summary>
    private protected ITimer?[] Handlers { get; private set; } = [];

    /// <summary>Whether a timer waits for its time. Those of every pass don't.</summary>
    private protected bool HasPending => pending.Count > 0;

    /// <summary>Has the handler of the type run once at that time. The timer stays until it is removed.</summary>
    /// <returns>The timer's id, as of all operations that make one.</returns>
    public long NewOnceTimer(long till, int type, object? args) =>
        Start(till, TimerClass.OnceTimer, till, type, args).Id;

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
        Handlers = new ITimer?[TimeTypeMax];
        foreach (var type in EventSystem.Instance.GetTypes(typeof(TimerAttribute)))
        {
            if (Activator.CreateInstance(type) is not ITimer handler)
            {
                Log.Error($"Timer Action {type.Name} 需要继承 ITimer");
                continue;
            }

            foreach (TimerAttribute mark in type.GetCustomAttributes(typeof(TimerAttribute), inherit: false))
            {
                Handlers[mark.Type] = handler;
            }
        }
    }

    /// <summary>Moves all that is pending along with a clock that was set.</summary>
    internal void Shift(long by)
    {
        timeNow += by;
        var moved = pending.UnorderedItems.Select(
            one => (one.Element, (one.Priority.Time + by, one.Priority.Number))).ToArray();
        pending.Clear();
        pending.EnqueueRange(moved);
    }

    /// <summary>Runs the timers of every pass, then all that are due.</summary>
    internal void RunPass()
    {
        if (pending.Count == 0 && everyFrameTimer.Count == 0)
        {
            return;
        }

        timeNow = Now;

        // Each of these starts itself anew, for the next pass.
        for (var left = everyFrameTimer.Count; left > 0; left--)
        {
            var id = everyFrameTimer.Dequeue();
            if (!Run(id))
            {
                OnRemovedFrameTimer(id);
            }
        }

        while (pending.TryPeek(out _, out var due) && due.Time <= timeNow)
        {
            timeOutTimerIds.Enqueue(pending.Dequeue());
        }

        while (timeOutTimerIds.TryDequeue(out var id))
        {
            Run(id);
        }
    }

    /// <summary>Runs a timer, unless it was removed meanwhile. What its handler throws is logged.</summary>
    private bool Run(long id)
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

    /// <summary>Makes the child that keeps a timer.</summary>
    private protected virtual TimerAction Keep(long till, TimerClass timerClass, long time, int type, object? args) =>
        AddChild<TimerAction, TimerClass, long, int, object?>(timerClass, time, type, args, true);

    /// <summary>A timer of every pass was removed since the last one.</summary>
    private protected virtual void OnRemovedFrameTimer(long id)
    {
    }

    /// <summary>For services whose clock counts milliseconds: 0 for intervals that are too short.</summary>
    private protected long StartRepeatedByTime(long interval, int type, object? args)
    {
        if (interval < ShortestInterval)
        {
            Log.Error($"time too small: {interval}");
            return 0;
        }

        return StartRepeated(interval, type, args);
    }

    private protected long StartRepeated(long interval, int type, object? args) =>
        Start(Now + interval, TimerClass.RepeatedTimer, interval, type, args).Id;

    private TimerAction Start(long till, TimerClass timerClass, long time, int type, object? args)
    {
        var timer = Keep(till, timerClass, time, type, args);
        AddTimer(till, timer);
        return timer;
    }

    /// <summary>Puts a timer where its time will find it.</summary>
    private void AddTimer(long till, TimerAction action)
    {
        if (action is { TimerClass: TimerClass.RepeatedTimer, Time: 0 })
        {
            everyFrameTimer.Enqueue(action.Id);
        }
        else
        {
            pending.Enqueue(action.Id, (till, ++lastNumber));
        }
    }

    private void Run(TimerAction timer)
    {
        switch (timer.TimerClass)
        {
            case TimerClass.OnceTimer:
                Handle(timer);
                break;
            case TimerClass.RepeatedTimer:
                AddTimer(Now + timer.Time, timer);
                Handle(timer);
                break;
            case TimerClass.OnceWaitTimer:
                timer.EndWait();
                break;
        }
    }

    private void Handle(TimerAction timer)
    {
        if (Handlers[timer.Type] is { } handler)
        {
            handler.Handle(timer.Object);
        }
        else
        {
            Log.Error($"not found timer action: {timer.Type}");
        }
    }
}
