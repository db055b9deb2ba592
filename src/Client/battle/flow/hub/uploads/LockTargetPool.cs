/*
 * Recycles the LockTarget entries that FightLockTargetComp queues and sends.
 */
using PB;

namespace FleetClient;

internal sealed class LockTargetPool
{
    private readonly ObjectPool<LockTarget, int> objectPool = new();

    public LockTargetPool() => objectPool.Init(
        nameof(LockTargetPool), static _ => Reset(new LockTarget()), static lockTarget => Reset(lockTarget),
        static message => message.Clear());

    public LockTarget Get() => objectPool.Get(0);

    public void Release(LockTarget lockTarget) => objectPool.Release(lockTarget);

    public void Destroy() => objectPool.Destroy();

    /// <summary>
    /// Clearing isForce matters: with a leftover true, FightLockTargetComp would ignore an unforced
    /// first target and send -1 instead.
    /// </summary>
    private static LockTarget Reset(LockTarget lockTarget)
    {
        (lockTarget.entityId, lockTarget.targetId, lockTarget.isForce) = (-1, -1, false);
        return lockTarget;
    }
}
