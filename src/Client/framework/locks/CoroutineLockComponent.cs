namespace Orv;

/// <summary>
/// Locks for asynchronous work, one for each type and key; a service of the process scene. They are passed on once a
/// frame. A holder that keeps a lock beyond its time loses it without being told.
/// </summary>
public sealed class CoroutineLockComponent : Entity, IAwake, IUpdate, IDestroy
{
    private readonly List<CoroutineLockQueueType> list = [];
    private readonly Queue<(int Type, long Key, int Level)> nextFrameRun = new();
    private readonly MultiMap<long, CoroutineLockTimer> timers = [];
    private readonly Queue<CoroutineLockTimer> timerOutTimer = new();
    private long idGenerator;

    public static CoroutineLockComponent Instance { get; internal set; } = null!;

    /// <summary>Takes the lock: at once when it is free, else when all who came before have let go of it.</summary>
    /// <param name="type">One of <see cref="CoroutineLockType"/>.</param>
    /// <param name="key">What the lock is for.</param>
    /// <param name="time">How many milliseconds of logic time it may be held; 0 for any time.</param>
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

    /// <summary>Has the lock's key passed on in the next pass.</summary>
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

        // A new holder may let go at once: then the key goes on to the next one in the same pass.
        while (nextFrameRun.TryDequeue(out var next))
        {
            Notify(next.Type, next.Key, next.Level);
        }
    }

    /// <summary>Takes the locks away that are held beyond their time.</summary>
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

    /// <summary>When a lock's time is over, it still has this instance id if nobody let go of it meanwhile.</summary>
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
