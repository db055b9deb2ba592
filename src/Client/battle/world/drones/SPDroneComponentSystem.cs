/*
 * Tracks which formation slots beside a ship are taken. Awake sets the maximum and then creates
 * the free entries. Drones take an index with GetDroneCooperateIndex and give it back with
 * RecycleDroneCooperateIndex; both change the flag and droneCooperateCount together, so
 * IsDroneCooperateFull needs no scan.
 */
using FleetClient;

namespace Orv;

public static class SPDroneComponentSystem
{
    private const int DefaultSlots = 4;

    /// <summary>Maximum number of slots.</summary>
    private const int MaxSlots = 6;

    public static void Awake(this SPDroneComponent self)
    {
        var extraSlots = self.GetParent<Unit>()?.GetComponent<AttributeComponent>()
            ?.GetAttributeByType(AttributeTypeEnum.SP_AddRoamCannonNum) ?? 0;
        // An attribute value of 1 gives 5 slots; a value of 3 would give 7 and is cut to 6.
        self.maxDroneCooperateCount = Math.Clamp(extraSlots + DefaultSlots, 0, MaxSlots);
        // Must come after the maximum is set: it creates the entries that GetDroneCooperateIndex
        // reads, and the indexer throws on a missing key.
        self.FreeAllSlots();
    }

    public static bool IsDroneCooperateFull(this SPDroneComponent self) =>
        self.droneCooperateCount >= self.maxDroneCooperateCount;

    /// <summary>Takes the first free slot. Returns -1 if there is none.</summary>
    public static int GetDroneCooperateIndex(this SPDroneComponent self)
    {
        for (var i = 0; i < self.maxDroneCooperateCount; i++)
        {
            if (!self.droneCooperateDic[i])
            {
                self.droneCooperateDic[i] = true;
                self.droneCooperateCount++;
                return i;
            }
        }

        return -1;
    }

    /// <summary>Frees a slot. Ignores -1.</summary>
    public static void RecycleDroneCooperateIndex(this SPDroneComponent self, int index)
    {
        // False for an unknown index and for a slot that is already free, so a repeated release
        // doesn't lower the count twice.
        if (self.droneCooperateDic.GetValueOrDefault(index))
        {
            self.droneCooperateDic[index] = false;
            self.droneCooperateCount--;
        }
    }

    internal static void FreeAllSlots(this SPDroneComponent self)
    {
        self.droneCooperateCount = 0;
        for (var i = 0; i < self.maxDroneCooperateCount; i++)
        {
            self.droneCooperateDic[i] = false;
        }
    }
}
