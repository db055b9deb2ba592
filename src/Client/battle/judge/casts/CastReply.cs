using PB;

namespace FleetClient;

/// <summary>Reusable reply to requests of devices and ships.</summary>
internal sealed class CastReply
{
    private readonly Stack<OperateResult> idleResults = [];
    private readonly CastBulletAllocator bulletPool = new();

    public S2CFightOperate Message { get; } = new();

    public void ResetMessage()
    {
        foreach (var result in Message.results)
        {
            bulletPool.Release(result.bullets);
            idleResults.Push(result);
        }

        Message.results.Clear();
    }

    public OperateResult Add(OperateType type, int entityId)
    {
        var result = idleResults.TryPop(out var idleResult) ? idleResult : new OperateResult();
        (result.type, result.mId, result.tId, result.muzzleId, result.pos) = (type, entityId, 0, 0, null);

        // The battle stores these lists, so use new ones unless they are empty.
        result.satellite = result.satellite.Count > 0 ? [] : result.satellite;
        result.drone = result.drone.Count > 0 ? [] : result.drone;
        Message.results.Add(result);
        return result;
    }

    /// <summary>Adds all projectiles of a device to its result.</summary>
    public void AddBullets(OperateResult result, BaseDevice device) => bulletPool.Add(device, result.bullets);
}
