/*
 * Lends timer handles from one object pool, always under key 0; Init must come before Get, which
 * throws without a pool, whereas Release and Destroy then do nothing.
 */
namespace FleetClient;

/// <summary>Pool of timer handles. Releasing a handle stops its timer.</summary>
public sealed class TimerWraperPool : BaseSingleton<TimerWraperPool>
{
    private ObjectPool<TimerWraper, int>? timerPool;

    public void Init()
    {
        timerPool = new ObjectPool<TimerWraper, int>();
        timerPool.Init("", onRelease: static handle => handle.Release());
    }

    public TimerWraper Get(Action<bool>? callback)
    {
        var handle = (timerPool ?? throw new InvalidOperationException("TimerWraperPool : not init")).Get(0);
        handle.Init(callback);
        return handle;
    }

    public void Release(TimerWraper? handle) => timerPool?.Release(handle);

    public override void Destroy()
    {
        timerPool?.Destroy();
        // From here on Get throws until Init builds a new pool.
        timerPool = null;
    }
}
