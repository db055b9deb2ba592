using System.Numerics;

namespace FleetClient;

/// <summary>A device that is used when the player or the computer says so.</summary>
public sealed class TacticalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    /// <summary>Asks to use it; false when it can't be used now.</summary>
    public bool Trigger(bool isTriggerByAI, bool hasTargetPos, Vector3 targetPos) => false;

    public override void CDCB(bool isOver) => BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);
}
