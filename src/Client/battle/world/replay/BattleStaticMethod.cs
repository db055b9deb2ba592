using Orv;
using PB;

namespace FleetClient;

/// <summary>Passes a replay from the battle world to the scene, frame by frame.</summary>
public static class BattleStaticMethod
{
    /// <summary>Sets the battle clock to a logic frame. Call this for each frame.</summary>
    public static void UpdateLOGTime(int currentFrame)
    {
        BattleTimeManager.Instance.SyncLOGTime(GetFrameTime(currentFrame));
        ProcessorManager.Instance.StartLOG(currentFrame);
    }

    /// <summary>Battle time of a logic frame in milliseconds.</summary>
    public static long GetFrameTime(int frame) => (long)MathF.Round(frame * GlobalDefine.FixedDeltaTime * 1000f);

    /// <summary>Applies the recorded actions of a frame.</summary>
    public static void UpdateLOG(LogFrame frame) => ProcessorManager.Instance.UpdateLOG(frame);

    public static void UpdateHitTargetData(HitTargetData data) => ProcessorManager.Instance.UpdateHitTargetData(data);

    /// <summary>Ends the replay by handling the recorded result like a message from the server.</summary>
    public static void ReplayEnd(byte[]? overBytes) =>
        NetworkManager.Instance.AddNetMsg(new NetMsg(0, ProtoIdDefine.FIGHT_OVER, overBytes ?? []));

    public static BaseEntity? GetEntity(int entityId) => EntityManager.Instance.Get(entityId);
}
