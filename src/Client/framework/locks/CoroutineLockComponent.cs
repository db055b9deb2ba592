namespace Orv;

/// <summary>
/// Asynchronous locks, identified by type and key. Component of the process scene. Released locks are passed on once per
/// frame. If a lock is held longer than its timeout, it is passed on without notifying the holder.
/// </summary>
public sealed class CoroutineLockComponent : Entity, IAwake, IUpdate, IDestroy
{
    private readonly List<CoroutineLockQueueType> queuesByType = [];
    private readonly Queue<(int Type, long Key, int Level)> releasedLocks = new();
    private readonly MultiMap<long, CoroutineLockTimer> timers = [];
    private readonly Queue<CoroutineLockTimer> expiredTimers = new();
    private long lastId;

    public static CoroutineLockComponent Instance { get; internal set; } = null!;

    /// <summary>
    /// Acquires a lock. Completes immediately if it is free, otherwise after all earlier callers have released it.
    /// </summary>
    /// <param name="type">A value of <see cref="CoroutineLockType"/>.</param>
    /// <param name="key">Identifies the locked object.</param>
    /// <param name="timeout">Timeout in milliseconds of logic time; 0 for none.</param>
    internal OrvTask<CoroutineLock> Acquire(int type, long key, int timeout)
    {
        var lockTask = OrvTask<CoroutineLock>.Create(true);
        var queues = queuesByType[type].dictionary;
        if (queues.TryGetValue(key, out var lockQueue))
        {
            lockQueue.queue.Enqueue(new CoroutineLockInfo(lockTask, timeout));
        }
        else
        {
            queues.Add(key, AddChildWithId<CoroutineLockQueue>(++lastId, true));
            lockTask.SetResult(CreateCoroutineLock(type, key, timeout, 1));
        }

        return lockTask;
    }

    /// <summary>Passes the lock to the next waiting coroutine in the next update.</summary>
    internal void PassToNext(CoroutineLock releasedLock) =>
        releasedLocks.Enqueue((releasedLock.coroutineLockType, releasedLock.key, releasedLock.level + 1));

    internal void Open()
    {
        Instance = this;
        for (var type = 0; type < CoroutineLockType.Max; type++)
        {
            queuesByType.Add(AddChildWithId<CoroutineLockQueueType>(++lastId));
        }
    }

    internal void Close()
    {
        queuesByType.Clear();
        releasedLocks.Clear();
        timers.Clear();
        expiredTimers.Clear();
        lastId = 0;
    }

    internal void Update()
    {
        TimeoutCheck();

        // A new holder may release the lock immediately. It is then passed on again in this loop.
        while (releasedLocks.TryDequeue(out var releasedLock))
        {
            Notify(releasedLock.Type, releasedLock.Key, releasedLock.Level);
        }
    }

    /// <summary>Passes on the locks whose timeout has expired.</summary>
    private void TimeoutCheck()
    {
        timers.TakeExpired(TimeHelper.ClientFrameTime(), expiredTimers);
        while (expiredTimers.TryDequeue(out var timer))
        {
            if (timer.CoroutineLock.InstanceId == timer.CoroutineLockInstanceId)
            {
                PassToNext(timer.CoroutineLock);
                timer.CoroutineLock.coroutineLockType = CoroutineLockType.None;
            }
        }
    }

    private void Notify(int type, long key, int level)
    {
        var queues = queuesByType[type].dictionary;
        if (!queues.TryGetValue(key, out var lockQueue))
        {
            return;
        }

        if (lockQueue.queue.TryDequeue(out var waitingCoroutine))
        {
            waitingCoroutine.Tcs.SetResult(CreateCoroutineLock(type, key, waitingCoroutine.Time, level));
        }
        else
        {
            queues.Remove(key);
            lockQueue.Dispose();
        }
    }

    private CoroutineLock CreateCoroutineLock(int type, long key, int timeout, int level)
    {
        var newLock = AddChildWithId<CoroutineLock, int, long, int>(++lastId, type, key, level, true);
        if (timeout > 0)
        {
            timers.Add(TimeHelper.ClientFrameTime() + timeout, new CoroutineLockTimer(newLock, newLock.InstanceId));
        }

        return newLock;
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
