namespace FleetClient;

/// <summary>Object pool of timers in battle time. Releasing a timer stops it.</summary>
public sealed class BattleTimerWraperPool : BaseSingleton<BattleTimerWraperPool>
{
    private readonly ObjectPool<BattleTimerWraper, int> objectPool = new();

    public void Init() => objectPool.Init(
        nameof(BattleTimerWraperPool), releaseCB: static handle => handle.Release(),
        destroyCB: static idle => idle.Clear());

    public BattleTimerWraper Get(Action<bool>? callBack)
    {
        var handle = objectPool.Get(0);
        handle.Init(callBack);
        return handle;
    }

    public void Release(BattleTimerWraper? wrapper) => objectPool.Release(wrapper);

    public override void Destroy() => objectPool.Destroy();
}
