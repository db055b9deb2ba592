namespace Orv;

/// <summary>
/// Base class of the timers on server time and on logic steps. Timers run in the order of their due time, then of their
/// creation. Timers started during an update run in the next one at the earliest. Main thread only.
/// </summary>
public abstract partial class TimerService : Entity
{
    /// <summary>Exclusive upper limit of the timer types, which are the indices of <see cref="Handlers"/>.</summary>
    public const int TimeTypeMax = 10000;

    private const int ShortestInterval = 100;

    /// <summary>Timers by due time. The sequence number sorts timers with the same time.</summary>
    private readonly PriorityQueue<long, (long Time, long Number)> pending = new();

    /// <summary>Timers that run in every update: repeated timers without an interval.</summary>
    private readonly Queue<long> everyFrameTimer = new();
    private readonly Queue<long> timeOutTimerIds = new();
    private long lastNumber;

    /// <summary>Time of the last update that had timers.</summary>
    private long timeNow;

    /// <summary>Current time on the clock of this service: milliseconds or logic steps.</summary>
    private protected abstract long Now { get; }

    /// <summary>Handler of each timer type; null for unused types.</summary>
    private protected ITimer?[] Handlers { get; private set; } = [];

    /// <summary>True if timers are waiting for their time. Excludes those that run in every update.</summary>
    private protected bool HasPending => pending.Count > 0;

    /// <summary>Calls the handler of this type once at a given time. The timer exists until it is removed.</summary>
    /// <returns>Id of the timer.</returns>
    public long NewOnceTimer(long till, int type, object? args) =>
        Start(till, TimerClass.OnceTimer, till, type, args).Id;

    /// <summary>Removes a timer. Returns false if it doesn't exist.</summary>
    public bool Remove(long id)
    {
        if (id == 0 || GetChild<TimerAction>(id) is not { } timer)
        {
            return false;
        }

        timer.Dispose();
        return true;
    }

    /// <summary>Sets the variable to 0 and removes the timer.</summary>
    public bool Remove(ref long id)
    {
        var removed = id;
        id = 0;
        return Remove(removed);
    }

    /// <summary>Creates one instance of each timer handler class.</summary>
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

    /// <summary>
    /// Moves the due times of all pending timers after the clock was changed, so that they keep their remaining time.
    /// </summary>
    internal void Shift(long by)
    {
        timeNow += by;
        var moved = pending.UnorderedItems.Select(
            one => (one.Element, (one.Priority.Time + by, one.Priority.Number))).ToArray();
        pending.Clear();
        pending.EnqueueRange(moved);
    }

    /// <summary>Runs the timers of every update, then those that are due.</summary>
    internal void RunPass()
    {
        if (pending.Count == 0 && everyFrameTimer.Count == 0)
        {
            return;
        }

        timeNow = Now;

        // Timers without an interval: each queues itself again for the next update.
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

    /// <summary>Runs a timer and logs exceptions. Returns false if the timer was removed.</summary>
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

    /// <summary>Creates the entity of a timer.</summary>
    private protected virtual TimerAction Keep(long till, TimerClass timerClass, long time, int type, object? args) =>
        AddChild<TimerAction, TimerClass, long, int, object?>(timerClass, time, type, args, true);

    /// <summary>Called in an update if a timer that runs every time was removed since the last one.</summary>
    private protected virtual void OnRemovedFrameTimer(long id)
    {
    }

    /// <summary>
    /// Starts a repeated timer, for services with a clock in milliseconds. Returns 0 if the interval is too short.
    /// </summary>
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

    /// <summary>Adds a timer to the matching queue.</summary>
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
