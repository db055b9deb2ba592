using FleetClient;
using Orv.EventType;

namespace Orv;

/// <summary>What happens to a drone from outside. Nothing for one that isn't there.</summary>
public static partial class DroneHelper
{
    private const float ExplosionSeconds = 3f;

    /// <summary>Asks the judge to let a drone start.</summary>
    public static void FlyAway(Unit unit) => ProcessorManager.Instance.C2SDroneFly((int)unit.Id);

    /// <summary>The judge lets a drone start. One that keeps close to its ship needs a free place there.</summary>
    public static void FlyAwayCB(int droneEI)
    {
        if (MonoBridge.Find(droneEI) is not { } unit || unit.GetComponent<DroneComponent>() is not { } drone)
        {
            return;
        }

        var attributes = unit.GetComponent<AttributeComponent>();
        if (unit.GetComponent<DroneMoveCooperateComponent>() is { } escort && !TakePlace(drone, escort))
        {
            // Another drone has taken the place since this one asked, which doesn't count as a use.
            attributes?.SetAttributeByType(
                AttributeTypeEnum.Device_UseNum, attributes.GetAttributeByType(AttributeTypeEnum.Device_UseNum) + 1);
            return;
        }

        unit.isActive = true;
        drone.FlyAway();
        if (attributes is not null)
        {
            attributes.SetAttributeByType(
                AttributeTypeEnum.SP_StructureHp, attributes.GetAttributeByType(AttributeTypeEnum.Device_BulleMaxHp));
        }

        GetCycle(unit)?.StartLifeTimer();
        unit.GetComponent<DroneNormalDeviceComponent>()?.StartPreCD();
        Game.EventSystem.Publish(new GameObjectSetActive { Unit = unit, IsActive = true });
    }

    /// <summary>Only a drone that is out can be hurt.</summary>
    /// <param name="isDestroy">Whether one that has nothing left is gone for good.</param>
    public static void SetDroneCurHp(int droneEI, int curHp, bool isDestroy)
    {
        if (MonoBridge.Find(droneEI) is not { } unit
            || unit.GetComponent<DroneComponent>() is not { droneState: DroneStateEnum.Alive })
        {
            return;
        }

        unit.GetComponent<AttributeComponent>()?.SetAttributeByType(AttributeTypeEnum.SP_StructureHp, curHp);
        if (curHp > 0)
        {
            return;
        }

        // Afterwards it may be gone, or back in its ship.
        var place = unit.position;
        if (isDestroy)
        {
            DestroyDrone(droneEI);
        }
        else
        {
            ResetDrone(unit);
        }

        Game.EventSystem.Publish(new PlayEffectInPos
        {
            effectName = "Hit_0001_Pre",
            audioName = "ShipExplode_0001_Aud_3DS",
            disappearTime = ExplosionSeconds,
            pos = place,
            scale = 1f,
            owner = unit,
        });
    }

    /// <summary>Milliseconds.</summary>
    public static long GetDroneRemainLifeTime(int droneEI) =>
        MonoBridge.Find(droneEI) is { } unit && GetCycle(unit) is { } cycle and not DroneCooperateLifeTimeComponent
            ? cycle.GetRemainLifeTime() : 0;

    public static void RemoveDroneAudio(int droneEI)
    {
        if (MonoBridge.Find(droneEI) is { } unit)
        {
            RemoveAudio(unit);
        }
    }

    /// <summary>The drone's place in the scene is that of the world.</summary>
    public static void SyncDroneRotationAndPos(Unit unit)
    {
        if (EntityManager.Instance.Get((int)unit.Id) is Drone drone)
        {
            drone.Rotation = unit.rotation;
            drone.SetPosOriginal(unit.position);
        }
    }

    public static void SyncDroneState(Unit unit)
    {
        if (EntityManager.Instance.Get((int)unit.Id) is Drone drone
            && unit.GetComponent<DroneComponent>() is { } component)
        {
            drone.m_droneState = (FleetClient.DroneStateEnum)component.droneState;
        }
    }

    private static void RemoveAudio(Unit unit)
    {
        if (unit.GetView() is { } view)
        {
            AudioManager.Instance.RemoveByTargetTran(view);
        }
    }
}
