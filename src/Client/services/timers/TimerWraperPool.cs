namespace FleetClient;

/// <summary>Lends timer handles. A handle belongs to its caller until it is released, which stops it.</summary>
public sealed class TimerWraperPool : BaseSingleton<TimerWraperPool>
{
    private ObjectPool<TimerWraper, int>? m_objectPool;

    public void Init()
    {
        m_objectPool = new ObjectPool<TimerWraper, int>();
        m_objectPool.Init("", releaseCB: static handle => handle.Release());
    }

    public TimerWraper Get(Action<bool>? callBack)
    {
        var handle = (m_objectPool ?? throw new InvalidOperationException("TimerWraperPool : not init")).Get(0);
        handle.Init(callBack);
        return handle;
    }

    public void Release(TimerWraper? timerWraper) => m_objectPool?.Release(timerWraper);

    public override void Destroy()
    {
        m_objectPool?.Destroy();
        m_objectPool = null;
    }
}
