/*
 * Recycles the RapidData entries that UploadDataComp fills for each upload and hands back once
 * they are sent.
 */
using PB;

namespace FleetClient;

/// <summary>Object pool of ship movement data.</summary>
internal sealed class RapidDataPool
{
    private readonly ObjectPool<RapidData, int> objectPool = new();

    public RapidDataPool() => objectPool.Init(
        nameof(RapidDataPool), static _ => Reset(new RapidData()), static rapidData => Reset(rapidData),
        static message => message.Clear());

    public RapidData Get() => objectPool.Get(0);

    public void Release(RapidData rapidData) => objectPool.Release(rapidData);

    public void Destroy() => objectPool.Destroy();

    /// <summary>
    /// UploadDataComp.Add overwrites all five fields after Get. A caller that sets fewer would send
    /// -1 or null for the rest.
    /// </summary>
    private static RapidData Reset(RapidData rapidData)
    {
        (rapidData.entityId, rapidData.speed, rapidData.lockedTargetId) = (-1, -1, -1);
        (rapidData.pos, rapidData.dir) = (null, null);
        return rapidData;
    }
}
