using FleetClient;
using Orv.EventType;
using PB;

namespace Orv;

// Creation and removal of the battle world, and its network messages.
public sealed partial class MonoBridge
{
    private const int Zone = 1;

    private readonly List<int> subscribedProtoIds = [];

    /// <summary>Creates the battle world. It is complete when the method returns.</summary>
    public void CreateZoneScene(S2CFightEnter message) =>
        Game.EventSystem.Publish(new EventType.CreateZoneScene { s2cFightEnter = message });

    /// <summary>Removes the battle world, if there is one, and releases its assets.</summary>
    public void DisposeZoneScene()
    {
        ZoneSceneManagerComponent.Instance?.DisposeZoneSceneById(Zone);
        VorpackLoader.Destroy();
    }

    public bool IsNeedDispatchToHotfix(int protoId) => subscribedProtoIds.Contains(protoId);

    public void DispatchMessage(int protoId, byte[] bytes) =>
        Game.EventSystem.Publish(new MessageDispatch { protoId = protoId, bytes = bytes });

    public void AddOrRemoveHotfixListener(int protoId, bool isAdd)
    {
        if (!isAdd)
        {
            subscribedProtoIds.Remove(protoId);
        }
        else if (subscribedProtoIds.Contains(protoId))
        {
            Logger.LogErrorUnlimited($"热更曾重复添加协议监听，协议号：{protoId}");
        }
        else
        {
            Logger.Log($"热更曾添加协议监听，协议号：{protoId}");
            subscribedProtoIds.Add(protoId);
        }
    }
}
