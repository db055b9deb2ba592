using FleetClient;
using Orv.EventType;

namespace Orv;

// Ways back into the ship, and out of the battle.
public static partial class DroneHelper
{
    /// <summary>Takes a drone back into its ship, where it gets ready to start again. One for a single use is gone.</summary>
    public static void ResetDrone(Unit unit) => TakeIn(unit, static cycle => cycle.StartCDTimer());

    /// <summary>The same between two showings of a device: it gets ready as if it had never been out.</summary>
    public static void ResetDroneForDeviceShow(Unit unit) => TakeIn(unit, static cycle => cycle.StartPreCDTimer());

    /// <summary>Tells the judge that a drone is home, and takes it in.</summary>
    internal static void Return(Unit unit)
    {
        ProcessorManager.Instance.C2SDroneReturn((int)unit.Id);
        ResetDrone(unit);
    }

    public static void DestroyDrone(int droneEI)
    {
        if (MonoBridge.Find(droneEI) is { } unit)
        {
            Hide(unit);
            End(unit);
        }
    }

    private static void TakeIn(Unit unit, Action<DroneCycle> getReady)
    {
        Hide(unit);
        if (unit.GetComponent<DroneComponent>() is null)
        {
            return;
        }

        if (GetCycle(unit) is { IsForOneUse: false } cycle)
        {
            getReady(cycle);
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
        LeavePlace(unit);
    }

    /// <summary>The place beside its ship is free for the next one, also when this one is gone for good.</summary>
    private static void LeavePlace(Unit unit)
    {
        if (unit.GetComponent<DroneComponent>() is { } drone
            && unit.GetComponent<DroneMoveCooperateComponent>() is { } escort)
        {
            GetPlaces(drone)?.RecycleDroneCooperateIndex(escort.droneCooperateIndex);
            escort.ResetDroneCooperateIndex();
        }
    }

    private static void End(Unit unit)
    {
        DroneManager.Instance.DestroyDrone((int)unit.Id);
        unit.DomainScene()?.GetComponent<UnitComponent>()?.Remove(unit);
    }

    private static bool TakePlace(DroneComponent drone, DroneMoveCooperateComponent escort)
    {
        // It has asked twice, and both answers have come.
        if (escort.droneCooperateIndex >= 0)
        {
            return true;
        }

        var index = GetPlaces(drone)?.GetDroneCooperateIndex() ?? -1;
        if (index < 0)
        {
            return false;
        }

        escort.SetDroneCooperateIndex(index);
        return true;
    }

    /// <summary>The places beside the drone's ship; none when the world doesn't have that ship.</summary>
    internal static SPDroneComponent? GetPlaces(DroneComponent drone) =>
        drone.OwnerSP is { } owner ? MonoBridge.Find(owner.EntityId)?.GetComponent<SPDroneComponent>() : null;

    private static DroneCycle? GetCycle(Unit unit) =>
        (DroneCycle?)unit.GetComponent<DroneAutoLifeTimeComponent>() ?? unit.GetComponent<DroneLifeTimeComponent>()
        ?? (DroneCycle?)unit.GetComponent<DroneCooperateLifeTimeComponent>()
        ?? unit.GetComponent<DroneBombingLifeTimeComponent>();
}
