using XPlay;

namespace Orv;

/// <summary>What the scene asks of the battle world before there are units, and a few things beside its door.</summary>
public static class HotfixEntry
{
    /// <summary>Loads what the shots of a device look and sound like.</summary>
    public static void PreloadSkillData(int deviceId)
    {
    }

    public static void PreloadDrone(int droneId)
    {
    }

    /// <summary>Loads what all drones have in common.</summary>
    public static void PreloadDroneCommonRes()
    {
    }

    public static void PreloadElement(int elementId)
    {
    }

    public static void PreloadElementHit()
    {
    }

    /// <summary>Says what a unit aims at; nothing when the target isn't there.</summary>
    public static void SelectTarget(int ownerUnitId, int targetUnitId)
    {
    }

    public static void SetCollisionEnable(int unitId, bool enabled)
    {
    }

    public static List<MouthInfo>? GetMouthInfo(int unitId) => null;

    public static void RemoveDroneAudio(int droneEI)
    {
    }
}
