using FleetClient;
using Orv.EventType;

namespace Orv;

// Return of drones to their ship, and their removal.
public static partial class DroneHelper
{
    /// <summary>Returns a drone to its ship and starts its cooldown. A single-use drone is removed.</summary>
    public static void ResetDrone(Unit unit) => ReturnToShip(unit, static cycle => cycle.StartCDTimer());

    /// <summary>
    /// Like <see cref="ResetDrone"/>, but for the restart of a device preview: starts the initial cooldown.
    /// </summary>
    public static void ResetDroneForDeviceShow(Unit unit) => ReturnToShip(unit, static cycle => cycle.StartPreCDTimer());

    /// <summary>Reports to the judge that a drone has returned, and takes it in.</summary>
    internal static void ReturnDrone(Unit unit)
    {
        ProcessorManager.Instance.C2SDroneReturn((int)unit.Id);
        ResetDrone(unit);
    }

    public static void DestroyDrone(int droneId)
    {
        if (MonoBridge.Find(droneId) is { } unit)
        {
            Hide(unit);
            End(unit);
        }
    }

    private static void ReturnToShip(Unit unit, Action<DroneCycle> startCooldown)
    {
        Hide(unit);
        if (unit.GetComponent<DroneComponent>() is null)
        {
            return;
        }

        if (GetCycle(unit) is { IsSingleUse: false } cycle)
        {
            startCooldown(cycle);
        }
        else
        {
            End(unit);
        }
    }

    private static void Hide(Unit unit)
    {
        RemoveAudio(unit);
        unit.isActive = false;
        unit.GetComponent<DroneComponent>()?.SetDroneState(DroneStateEnum.None);
        Game.EventSystem.Publish(new GameObjectSetActive { Unit = unit, IsActive = false });
        FreeFormationSlot(unit);
    }

    /// <summary>Frees the drone's formation slot beside its ship, even if the drone is removed permanently.</summary>
    private static void FreeFormationSlot(Unit unit)
    {
        if (unit.GetComponent<DroneComponent>() is { } drone
            && unit.GetComponent<DroneMoveCooperateComponent>() is { } escort)
        {
            GetFormationSlots(drone)?.RecycleDroneCooperateIndex(escort.droneCooperateIndex);
            escort.ResetDroneCooperateIndex();
        }
    }

    private static void End(Unit unit)
    {
        DroneManager.Instance.DestroyDrone((int)unit.Id);
        unit.DomainScene()?.GetComponent<UnitComponent>()?.Remove(unit);
    }

    private static bool TryTakeFormationSlot(DroneComponent drone, DroneMoveCooperateComponent escort)
    {
        // The drone already has a slot, as it asked twice and got two replies.
        if (escort.droneCooperateIndex >= 0)
        {
            return true;
        }

        var slotIndex = GetFormationSlots(drone)?.GetDroneCooperateIndex() ?? -1;
        if (slotIndex < 0)
        {
            return false;
        }

        escort.SetDroneCooperateIndex(slotIndex);
        return true;
    }

    /// <summary>Formation slots of the drone's ship. Null if the ship doesn't exist in the battle world.</summary>
    internal static SPDroneComponent? GetFormationSlots(DroneComponent drone) =>
        drone.OwnerSP is { } owner ? MonoBridge.Find(owner.EntityId)?.GetComponent<SPDroneComponent>() : null;

    private static DroneCycle? GetCycle(Unit unit) =>
        (DroneCycle?)unit.GetComponent<DroneAutoLifeTimeComponent>() ?? unit.GetComponent<DroneLifeTimeComponent>()
        ?? (DroneCycle?)unit.GetComponent<DroneCooperateLifeTimeComponent>()
        ?? unit.GetComponent<DroneBombingLifeTimeComponent>();
}
