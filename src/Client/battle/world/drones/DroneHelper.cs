using FleetClient;
using Orv.EventType;

namespace Orv;

/// <summary>Functions that control drones from outside. They do nothing if the drone doesn't exist.</summary>
public static partial class DroneHelper
{
    private const float ExplosionSeconds = 3f;

    /// <summary>Asks the judge for permission to launch a drone.</summary>
    public static void FlyAway(Unit unit) => ProcessorManager.Instance.C2SDroneFly((int)unit.Id);

    /// <summary>Launches a drone after the judge has approved it. Escort drones also need a free formation slot.</summary>
    public static void FlyAwayCB(int droneId)
    {
        if (MonoBridge.Find(droneId) is not { } unit || unit.GetComponent<DroneComponent>() is not { } drone)
        {
            return;
        }

        var attributes = unit.GetComponent<AttributeComponent>();
        if (unit.GetComponent<DroneMoveCooperateComponent>() is { } escort && !TryTakeFormationSlot(drone, escort))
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

    /// <summary>Sets the hit points of a drone. Ignored unless the drone has been launched.</summary>
    /// <param name="isDestroy">True to remove a drone without hit points permanently.</param>
    public static void SetDroneCurHp(int droneId, int curHp, bool isDestroy)
    {
        if (MonoBridge.Find(droneId) is not { } unit
            || unit.GetComponent<DroneComponent>() is not { droneState: DroneStateEnum.Alive })
        {
            return;
        }

        unit.GetComponent<AttributeComponent>()?.SetAttributeByType(AttributeTypeEnum.SP_StructureHp, curHp);
        if (curHp > 0)
        {
            return;
        }

        // Read the position first, as the drone may be removed or returned to its ship below.
        var position = unit.position;
        if (isDestroy)
        {
            DestroyDrone(droneId);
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
            pos = position,
            scale = 1f,
            owner = unit,
        });
    }

    /// <summary>Remaining lifetime in milliseconds.</summary>
    public static long GetDroneRemainLifeTime(int droneId) =>
        MonoBridge.Find(droneId) is { } unit && GetCycle(unit) is { } cycle and not DroneCooperateLifeTimeComponent
            ? cycle.GetRemainLifeTime() : 0;

    public static void RemoveDroneAudio(int droneId)
    {
        if (MonoBridge.Find(droneId) is { } unit)
        {
            RemoveAudio(unit);
        }
    }

    /// <summary>Copies position and rotation from the battle world to the scene.</summary>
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
