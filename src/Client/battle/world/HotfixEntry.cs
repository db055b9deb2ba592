using XPlay;

namespace Orv;

/// <summary>Functions of the battle world for the scene, in addition to <see cref="MonoBridge"/>.</summary>
public static partial class HotfixEntry
{
    /// <summary>Sets the target of a unit. Clears it if the target doesn't exist.</summary>
    public static void SelectTarget(int ownerUnitId, int targetUnitId) =>
        MonoBridge.Battle?.SelectTarget(ownerUnitId, targetUnitId);

    public static void SetCollisionEnable(int unitId, bool enabled) =>
        MonoBridge.Battle?.SetCollisionEnable(unitId, enabled);

    public static List<MouthInfo>? GetMouthInfo(int unitId) => MonoBridge.Battle?.GetMouthInfo(unitId);

    public static void RemoveDroneAudio(int droneEI) => DroneHelper.RemoveDroneAudio(droneEI);
}
