using XPlay;

namespace Orv;

/// <summary>What the scene asks of the battle world beside its door.</summary>
public static partial class HotfixEntry
{
    /// <summary>Says what a unit aims at; nothing when the target isn't there.</summary>
    public static void SelectTarget(int ownerUnitId, int targetUnitId) =>
        MonoBridge.Battle?.SelectTarget(ownerUnitId, targetUnitId);

    public static void SetCollisionEnable(int unitId, bool enabled) =>
        MonoBridge.Battle?.SetCollisionEnable(unitId, enabled);

    public static List<MouthInfo>? GetMouthInfo(int unitId) => MonoBridge.Battle?.GetMouthInfo(unitId);

    public static void RemoveDroneAudio(int droneEI) => DroneHelper.RemoveDroneAudio(droneEI);
}
