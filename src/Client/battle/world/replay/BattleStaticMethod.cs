using Orv;
using PB;

namespace FleetClient;

/// <summary>The way of a recorded battle into the scene, frame by frame.</summary>
public static class BattleStaticMethod
{
    /// <summary>Moves the clock to a logic frame. To be called for each.</summary>
    public static void UpdateLOGTime(int currentFrame)
    {
        BattleTimeManager.Instance.SyncLOGTime(TimeOf(currentFrame));
        ProcessorManager.Instance.StartLOG(currentFrame);
    }

    /// <summary>What the battle's clock shows in a logic frame, in milliseconds.</summary>
    public static long TimeOf(int frame) => (long)MathF.Round(frame * GlobalDefine.FixedDeltaTime * 1000f);

    /// <summary>Does what was recorded for a frame.</summary>
    public static void UpdateLOG(LogFrame frame) => ProcessorManager.Instance.UpdateLOG(frame);

    public static void UpdateHitTargetData(HitTargetData data) => ProcessorManager.Instance.UpdateHitTargetData(data);

    /// <summary>Ends it as the server had ended the battle.</summary>
    public static void ReplayEnd(byte[]? overBytes) =>
        NetworkManager.Instance.AddNetMsg(new NetMsg(0, ProtoIdDefine.FIGHT_OVER, overBytes ?? []));

    public static BaseEntity? GetEntity(int entityId) => EntityManager.Instance.Get(entityId);
}
