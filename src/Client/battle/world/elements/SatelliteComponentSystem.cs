/*
 * Runs a satellite from its setup to its removal. Init loads the table rows and starts
 * TimeOutDestroy, which waits in the background and then removes the unit. Meanwhile
 * UpdateBehavior counts the cooldown on each fixed update and, when it is over, looks for targets:
 * CheckWeaponTarget picks one ship for a weapon, CheckRange takes all valid ships for other
 * devices. Both end in UseDeviceOn, which sends the cast to ProcessorManager.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

public static class SatelliteComponentSystem
{
    private const float MillisecondsPerSecond = 1000f;

    /// <summary>
    /// Initializes the satellite and starts its lifetime. Without a table row it does nothing and never expires.
    /// </summary>
    /// <param name="summonData">Unused.</param>
    public static void Init(this SatelliteComponent self, FightSatellite satellite, object? summonData)
    {
        self.FightSatellite = satellite;
        self.SatelliteConfig = self.GetParent<Unit>()?.TableConfig as Config.Drone;
        if (self.SatelliteConfig is not { } satelliteRow)
        {
            return;
        }

        self.DeviceConfig = DeviceCategory.Instance?.Get(satelliteRow.device);
        // The device in use comes from the battle message, not from the satellite's row, so the
        // two configs can differ.
        self.EquipDeviceConfig = DeviceCategory.Instance?.Get(satellite.device?.@base?.defineId ?? 0);
        self.DeviceMainType = (EDeviceMainType)(self.EquipDeviceConfig?.mainType ?? 0);
        // Only one of the two type configs is loaded, depending on the main type. GetRange relies
        // on this when it falls back from one to the other.
        if (self.DeviceMainType == EDeviceMainType.Weapon)
        {
            self.DeviceWeaponConfig = DeviceTypeWeaponCategory.Instance?.Get(self.EquipDeviceConfig!.deviceId);
        }
        else if (self.EquipDeviceConfig is { } device)
        {
            self.DeviceTypeAuxiliary = DeviceTypeAuxiliaryCategory.Instance?.Get(device.deviceId);
        }

        // UpdateBehavior reads this as seconds: a cooldown of 5000 ms starts as 5000 s, far past
        // the limit, so the first step already fires.
        self.CD = self.EquipDeviceConfig?.coolDown ?? 0;
        self.TimeOutDestroy(satelliteRow).Coroutine();
    }

    /// <summary>Range of the device; 0 if there is none.</summary>
    public static int GetRange(this SatelliteComponent self) =>
        self.DeviceWeaponConfig?.maxShootRange ?? self.DeviceTypeAuxiliary?.maxShootRange ?? 0;

    /// <summary>Plays the sounds of launch and flight at the satellite's position.</summary>
    public static void PlayAudio(this SatelliteComponent self, Transform transform)
    {
        if (self.SatelliteConfig is { } satelliteRow)
        {
            AudioManager.Instance.PlayAudio(satelliteRow.droneLaunchSound, isLoop: false, transform);
            AudioManager.Instance.PlayAudio(satelliteRow.droneFlightSound, isLoop: true, transform);
        }
    }

    public static void UpdateBehavior(this SatelliteComponent self)
    {
        self.CD += GlobalDefine.FixedDeltaTime;
        // CD is in seconds and coolDown in milliseconds. With a coolDown of 2000, the device is
        // used in the first step in which CD exceeds 2. Without a device nothing is ever used.
        if (self.EquipDeviceConfig is not { } device || self.CD * MillisecondsPerSecond <= device.coolDown)
        {
            return;
        }

        // Reset before the search, so an attempt that finds no target also costs a full cooldown.
        self.CD = 0;
        if (self.DeviceMainType == EDeviceMainType.Weapon)
        {
            self.CheckWeaponTarget();
        }
        else
        {
            self.CheckRange();
        }
    }

    private static async OrvTask TimeOutDestroy(this SatelliteComponent self, Config.Drone satelliteRow)
    {
        // Fetched before the wait, because the component may no longer have its parent afterwards.
        var unit = self.GetParent<Unit>()!;
        var lifeTime = unit.GetComponent<AttributeComponent>()?.GetAttributeByType(AttributeTypeEnum.Device_LifeTime) ?? 0;
        var instanceId = self.InstanceId;
        // A lifetime attribute below 1, or a missing one, means that the table's combatTime
        // applies.
        await StateFrameTimerComponent.Instance!.WaitAsync(lifeTime < 1 ? satelliteRow.combatTime : lifeTime);
        // The id tells whether this is still the same live component after the wait. If not, there
        // is nothing left to remove.
        if (self.InstanceId == instanceId && unit.DomainScene() is { } scene)
        {
            // Done before the unit is removed, since destroying the component clears
            // FightSatellite and the id would then be read as 0.
            scene.GetComponent<ElementManagerComponent>()?.RemoveSatelliteDevice(
                self.FightSatellite?.device?.@base?.entityId ?? 0);
            scene.GetComponent<UnitComponent>()?.Remove(unit);
        }
    }

    /// <summary>
    /// Fires at the nearest visible ship in range. Weapons for friendly targets choose a friendly ship.
    /// </summary>
    private static void CheckWeaponTarget(this SatelliteComponent self)
    {
        if (self.DeviceWeaponConfig is not { } weapon || self.GetParent<Unit>() is not { IsDead: false } unit)
        {
            return;
        }

        // A missing target list counts as a weapon against the other side.
        var isForOwnSide = weapon.target?.Contains((int)EntityType.Orv_SelfSideShip) == true;
        var (nearestShip, minDistance) = ((Unit?)null, float.MaxValue);
        foreach (var visible in unit.GetComponent<AOIEntity>()?.SeeUnitList ?? [])
        {
            // The comparison reads as (same side) == isForOwnSide, so an own ship passes only for
            // friendly weapons and an enemy only for the others. With a range of 280 and ships at
            // 300, 250 and 200, the first is out of range and the last wins. On equal distances
            // the earlier ship stays.
            if (visible.Unit is { EntityType: EntityType.Orv_Spaceship, IsDead: false } ship
                && ship.CampId == unit.CampId == isForOwnSide && !ship.IsInvisible()
                && Vector3.Distance(ship.position, unit.position) is var distance
                && distance <= weapon.maxShootRange && distance < minDistance)
            {
                (nearestShip, minDistance) = (ship, distance);
            }
        }

        if (nearestShip is not null)
        {
            self.UseDeviceOn(nearestShip);
        }
    }

    /// <summary>Uses the device on every ship in range that is a valid target.</summary>
    private static void CheckRange(this SatelliteComponent self)
    {
        if (self.GetParent<Unit>() is not { IsDead: false } unit)
        {
            return;
        }

        foreach (var visible in unit.GetComponent<AOIEntity>()?.GetSeeUnitList() ?? [])
        {
            if (visible.Unit is { EntityType: EntityType.Orv_Spaceship, IsDead: false } ship && self.CheckDeviceType(ship)
                && Vector3.Distance(ship.position, unit.position) <= self.GetRange())
            {
                self.UseDeviceOn(ship);
            }
        }
    }

    /// <summary>
    /// True if the unit is a valid target of the device. A list of friendly types that starts with 0 allows all types.
    /// </summary>
    private static bool CheckDeviceType(this SatelliteComponent self, Unit unit)
    {
        if (self.EquipDeviceConfig is null)
        {
            return false;
        }

        var (allyTypes, enemyTypes) = self.DeviceMainType == EDeviceMainType.Weapon
            ? (self.DeviceWeaponConfig?.partner, self.DeviceWeaponConfig?.enemy)
            : (self.DeviceTypeAuxiliary?.partner, self.DeviceTypeAuxiliary?.enemy);
        var type = (int)unit.EntityType;
        // Only the friendly list knows the leading 0: [0] accepts any own unit, while a missing
        // list accepts none. The enemy list must contain the type itself.
        return unit.CampId == self.GetParent<Unit>()!.CampId
            ? allyTypes is [0, ..] || allyTypes?.Contains(type) == true
            : enemyTypes?.Contains(type) == true;
    }

    private static void UseDeviceOn(this SatelliteComponent self, Unit ship) => ProcessorManager.Instance.C2SFightOperate(
        OperateType.CastSkill, self.FightSatellite?.device?.@base?.entityId ?? 0, (int)ship.Id, ship.position, 0);
}
