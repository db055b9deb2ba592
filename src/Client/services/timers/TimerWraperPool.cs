namespace FleetClient;

/// <summary>Pool of timer handles. Releasing a handle stops its timer.</summary>
public sealed class TimerWraperPool : BaseSingleton<TimerWraperPool>
{
    private ObjectPool<TimerWraper, int>? objectPool;

    public void Init()
    {
        objectPool = new ObjectPool<TimerWraper, int>();
        objectPool.Init("", releaseCB: static handle => handle.Release());
    }

    public TimerWraper Get(Action<bool>? callBack)
    {
        var handle = (objectPool ?? throw new InvalidOperationException("TimerWraperPool : not init")).Get(0);
        handle.Init(callBack);
        return handle;
    }

    public void Release(TimerWraper? timerWraper) => objectPool?.Release(timerWraper);

    public override void Destroy()
    {
        objectPool?.Destroy();
        objectPool = null;
    }
}
