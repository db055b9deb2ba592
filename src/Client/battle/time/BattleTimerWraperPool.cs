/*
 * Lends out reusable battle timers: Get sets the callback, the caller starts the timer, and
 * Release stops it for reuse.
 */
namespace FleetClient;

/// <summary>Object pool of timers in battle time. Releasing a timer stops it.</summary>
public sealed class BattleTimerWraperPool : BaseSingleton<BattleTimerWraperPool>
{
    private readonly ObjectPool<BattleTimerWraper, int> objectPool = new();

    public void Init() => objectPool.Init(
        nameof(BattleTimerWraperPool), onRelease: static timer => timer.Release(),
        onDestroy: static timers => timers.Clear());

    public BattleTimerWraper Get(Action<bool>? onTimer)
    {
        var timer = objectPool.Get(0);
        // Releasing a timer clears its callback and the short Start overloads ignore theirs, so it
        // is set here.
        timer.Init(onTimer);
        return timer;
    }

    public void Release(BattleTimerWraper? timer) => objectPool.Release(timer);

    public override void Destroy() => objectPool.Destroy();
}
