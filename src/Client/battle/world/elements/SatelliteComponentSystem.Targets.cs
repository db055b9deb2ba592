using System.Numerics;
using FleetClient;
using PB;
using XPlay;

namespace Orv;

public static partial class SatelliteComponentSystem
{
    /// <summary>
    /// Fires at the nearest visible ship in range. Weapons for friendly targets choose a friendly ship.
    /// </summary>
    private static void CheckWeaponTarget(this SatelliteComponent self)
    {
        if (self.DeviceWeaponConfig is not { } weapon || self.GetParent<Unit>() is not { IsDead: false } unit)
        {
            return;
        }

        var isForOwnSide = weapon.target?.Contains((int)EntityType.Orv_SelfSideShip) == true;
        var (nearest, least) = ((Unit?)null, float.MaxValue);
        foreach (var seen in unit.GetComponent<AOIEntity>()?.SeeUnitList ?? [])
        {
            if (seen.Unit is { EntityType: EntityType.Orv_Spaceship, IsDead: false } ship
                && ship.CampId == unit.CampId == isForOwnSide && !ship.IsInvisible()
                && Vector3.Distance(ship.position, unit.position) is var distance
                && distance <= weapon.maxShootRange && distance < least)
            {
                (nearest, least) = (ship, distance);
            }
        }

        if (nearest is not null)
        {
            self.CastAt(nearest);
        }
    }

    /// <summary>Uses the device on every ship in range that is a valid target.</summary>
    private static void CheckRange(this SatelliteComponent self)
    {
        if (self.GetParent<Unit>() is not { IsDead: false } unit)
        {
            return;
        }

        foreach (var seen in unit.GetComponent<AOIEntity>()?.GetSeeUnitList() ?? [])
        {
            if (seen.Unit is { EntityType: EntityType.Orv_Spaceship, IsDead: false } ship && self.CheckDeviceType(ship)
                && Vector3.Distance(ship.position, unit.position) <= self.GetRange())
            {
                self.CastAt(ship);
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

        var (partner, enemy) = self.DeviceMainType == EDeviceMainType.Weapon
            ? (self.DeviceWeaponConfig?.partner, self.DeviceWeaponConfig?.enemy)
            : (self.DeviceTypeAuxiliary?.partner, self.DeviceTypeAuxiliary?.enemy);
        var type = (int)unit.EntityType;
        return unit.CampId == self.GetParent<Unit>()!.CampId
            ? partner is [0, ..] || partner?.Contains(type) == true
            : enemy?.Contains(type) == true;
    }

    private static void CastAt(this SatelliteComponent self, Unit ship) => ProcessorManager.Instance.C2SFightOperate(
        OperateType.CastSkill, self.FightSatellite?.device?.@base?.entityId ?? 0, (int)ship.Id, ship.position, 0);
}
