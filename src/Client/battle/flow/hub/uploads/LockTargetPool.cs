using PB;

namespace FleetClient;

internal sealed class LockTargetPool
{
    private readonly ObjectPool<LockTarget, int> objectPool = new();

    public LockTargetPool() => objectPool.Init(
        nameof(LockTargetPool), static _ => Reset(new LockTarget()), static order => Reset(order),
        static idle => idle.Clear());

    public LockTarget Get() => objectPool.Get(0);

    public void Release(LockTarget order) => objectPool.Release(order);

    public void Destroy() => objectPool.Destroy();

    private static LockTarget Reset(LockTarget order)
    {
        (order.entityId, order.targetId, order.isForce) = (-1, -1, false);
        return order;
    }
}
