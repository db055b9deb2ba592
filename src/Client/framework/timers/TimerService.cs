namespace Orv;

/// <summary>
/// Base class of the timers on server time and on logic steps. Timers run in the order of their due time, then of their
/// creation. Timers started during an update run in the next one at the earliest. Main thread only.
/// </summary>
public abstract partial class TimerService : Entity
{
    /// <summary>Exclusive upper limit of the timer types, which are the indices of <see cref="Handlers"/>.</summary>
    public const int TimeTypeMax = 10000;

    private const int MinInterval = 100;

    /// <summary>Timers by due time. The sequence number sorts timers with the same time.</summary>
    private readonly PriorityQueue<long, (long Time, long Number)> pendingTimers = new();

    /// <summary>Timers that run in every update: repeated timers without an interval.</summary>
    private readonly Queue<long> everyFrameTimers = new();
    private readonly Queue<long> expiredTimerIds = new();
    private long lastSequenceNumber;

    /// <summary>Time of the last update that had timers.</summary>
    private long lastUpdateTime;

    /// <summary>Current time on the clock of this service: milliseconds or logic steps.</summary>
    private protected abstract long Now { get; }

    /// <summary>Handler of each timer type; null for unused types.</summary>
    private protected ITimer?[] Handlers { get; private set; } = [];

    /// <summary>True if timers are waiting for their time. Excludes those that run in every update.</summary>
    private protected bool HasPendingTimers => pendingTimers.Count > 0;

    /// <summary>Calls the handler of this type once at a given time. The timer exists until it is removed.</summary>
    /// <returns>Id of the timer.</returns>
    public long NewOnceTimer(long dueTime, int type, object? args) =>
        Start(dueTime, TimerClass.OnceTimer, dueTime, type, args).Id;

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
        var timerId = id;
        id = 0;
        return Remove(timerId);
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

            foreach (TimerAttribute attribute in type.GetCustomAttributes(typeof(TimerAttribute), inherit: false))
            {
                Handlers[attribute.Type] = handler;
            }
        }
    }

    /// <summary>
    /// Moves the due times of all pending timers after the clock was changed, so that they keep their remaining time.
    /// </summary>
    internal void ShiftDueTimes(long offset)
    {
        lastUpdateTime += offset;
        var movedTimers = pendingTimers.UnorderedItems.Select(
            timer => (timer.Element, (timer.Priority.Time + offset, timer.Priority.Number))).ToArray();
        pendingTimers.Clear();
        pendingTimers.EnqueueRange(movedTimers);
    }

    /// <summary>Runs the timers of every update, then those that are due.</summary>
    internal void RunTimers()
    {
        if (pendingTimers.Count == 0 && everyFrameTimers.Count == 0)
        {
            return;
        }

        lastUpdateTime = Now;

        // Timers without an interval: each queues itself again for the next update.
        for (var remaining = everyFrameTimers.Count; remaining > 0; remaining--)
        {
            var id = everyFrameTimers.Dequeue();
            if (!Run(id))
            {
                OnRemovedFrameTimer(id);
            }
        }

        while (pendingTimers.TryPeek(out _, out var nextDue) && nextDue.Time <= lastUpdateTime)
        {
            expiredTimerIds.Enqueue(pendingTimers.Dequeue());
        }

        while (expiredTimerIds.TryDequeue(out var id))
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
    private protected virtual TimerAction CreateTimer(long dueTime, TimerClass timerClass, long time, int type, object? args) =>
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
        if (interval < MinInterval)
        {
            Log.Error($"time too small: {interval}");
            return 0;
        }

        return StartRepeated(interval, type, args);
    }

    private protected long StartRepeated(long interval, int type, object? args) =>
        Start(Now + interval, TimerClass.RepeatedTimer, interval, type, args).Id;

    private TimerAction Start(long dueTime, TimerClass timerClass, long time, int type, object? args)
    {
        var timer = CreateTimer(dueTime, timerClass, time, type, args);
        AddTimer(dueTime, timer);
        return timer;
    }

    /// <summary>Adds a timer to the matching queue.</summary>
    private void AddTimer(long dueTime, TimerAction timer)
    {
        if (timer is { TimerClass: TimerClass.RepeatedTimer, Time: 0 })
        {
            everyFrameTimers.Enqueue(timer.Id);
        }
        else
        {
            pendingTimers.Enqueue(timer.Id, (dueTime, ++lastSequenceNumber));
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
                timer.CompleteTask();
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
