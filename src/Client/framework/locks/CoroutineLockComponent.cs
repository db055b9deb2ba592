namespace Orv;

/// <summary>
/// Asynchronous locks, identified by type and key. Component of the process scene. Released locks are passed on once per
/// frame. If a lock is held longer than its timeout, it is passed on without notifying the holder.
/// </summary>
public sealed class CoroutineLockComponent : Entity, IAwake, IUpdate, IDestroy
{
    private readonly List<CoroutineLockQueueType> list = [];
    private readonly Queue<(int Type, long Key, int Level)> nextFrameRun = new();
    private readonly MultiMap<long, CoroutineLockTimer> timers = [];
    private readonly Queue<CoroutineLockTimer> timerOutTimer = new();
    private long idGenerator;

    public static CoroutineLockComponent Instance { get; internal set; } = null!;

    /// <summary>
    /// Acquires a lock. Completes immediately if it is free, otherwise after all earlier callers have released it.
    /// </summary>
    /// <param name="type">A value of <see cref="CoroutineLockType"/>.</param>
    /// <param name="key">Identifies the locked object.</param>
    /// <param name="time">Timeout in milliseconds of logic time; 0 for none.</param>
    internal OrvTask<CoroutineLock> Take(int type, long key, int time)
    {
        var taken = OrvTask<CoroutineLock>.Create(true);
        var held = list[type].dictionary;
        if (held.TryGetValue(key, out var waiting))
        {
            waiting.queue.Enqueue(new CoroutineLockInfo(taken, time));
        }
        else
        {
            held.Add(key, AddChildWithId<CoroutineLockQueue>(++idGenerator, true));
            taken.SetResult(CreateCoroutineLock(type, key, time, 1));
        }

        return taken;
    }

    /// <summary>Passes the lock to the next waiting coroutine in the next update.</summary>
    internal void PassOn(CoroutineLock released) =>
        nextFrameRun.Enqueue((released.coroutineLockType, released.key, released.level + 1));

    internal void Open()
    {
        Instance = this;
        for (var type = 0; type < CoroutineLockType.Max; type++)
        {
            list.Add(AddChildWithId<CoroutineLockQueueType>(++idGenerator));
        }
    }

    internal void Close()
    {
        list.Clear();
        nextFrameRun.Clear();
        timers.Clear();
        timerOutTimer.Clear();
        idGenerator = 0;
    }

    internal void Update()
    {
        TimeoutCheck();

        // A new holder may release the lock immediately. It is then passed on again in this loop.
        while (nextFrameRun.TryDequeue(out var next))
        {
            Notify(next.Type, next.Key, next.Level);
        }
    }

    /// <summary>Passes on the locks whose timeout has expired.</summary>
    private void TimeoutCheck()
    {
        timers.TakeExpired(TimeHelper.ClientFrameTime(), timerOutTimer);
        while (timerOutTimer.TryDequeue(out var timer))
        {
            if (timer.CoroutineLock.InstanceId == timer.CoroutineLockInstanceId)
            {
                PassOn(timer.CoroutineLock);
                timer.CoroutineLock.coroutineLockType = CoroutineLockType.None;
            }
        }
    }

    private void Notify(int type, long key, int level)
    {
        var held = list[type].dictionary;
        if (!held.TryGetValue(key, out var waiting))
        {
            return;
        }

        if (waiting.queue.TryDequeue(out var next))
        {
            next.Tcs.SetResult(CreateCoroutineLock(type, key, next.Time, level));
        }
        else
        {
            held.Remove(key);
            waiting.Dispose();
        }
    }

    private CoroutineLock CreateCoroutineLock(int type, long key, int time, int level)
    {
        var created = AddChildWithId<CoroutineLock, int, long, int>(++idGenerator, type, key, level, true);
        if (time > 0)
        {
            timers.Add(TimeHelper.ClientFrameTime() + time, new CoroutineLockTimer(created, created.InstanceId));
        }

        return created;
    }

    /// <summary>Timeout of a lock. The lock is still held if its instance id hasn't changed.</summary>
    private readonly record struct CoroutineLockTimer(CoroutineLock CoroutineLock, long CoroutineLockInstanceId);
}

public sealed class CoroutineLockComponentAwakeSystem : AwakeSystem<CoroutineLockComponent>
{
    protected override void Awake(CoroutineLockComponent self) => self.Open();
}

public sealed class CoroutineLockComponentUpdateSystem : UpdateSystem<CoroutineLockComponent>
{
    protected override void Update(CoroutineLockComponent self) => self.Update();
}

public sealed class CoroutineLockComponentDestroySystem : DestroySystem<CoroutineLockComponent>
{
    protected override void Destroy(CoroutineLockComponent self) => self.Close();
}
