using PB;

namespace FleetClient;

/// <summary>Object pool of ship movement data.</summary>
internal sealed class RapidDataPool
{
    private readonly ObjectPool<RapidData, int> objectPool = new();

    public RapidDataPool() => objectPool.Init(
        nameof(RapidDataPool), static _ => Reset(new RapidData()), static record => Reset(record),
        static idle => idle.Clear());

    public RapidData Get() => objectPool.Get(0);

    public void Release(RapidData record) => objectPool.Release(record);

    public void Destroy() => objectPool.Destroy();

    private static RapidData Reset(RapidData record)
    {
        (record.entityId, record.speed, record.lockedTargetId) = (-1, -1, -1);
        (record.pos, record.dir) = (null, null);
        return record;
    }
}
