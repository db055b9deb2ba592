/*
 * Creates satellites for casts and removes them again. Summon puts the satellites and target
 * position of its cast back into the component's fields, from which SummonUnit reads them, and
 * starts SummonUnit without waiting for it. A created satellite is listed in SummonUnits until
 * ResetSkill or the component's Destroy clears the list.
 */
using Orv.Config;
using PB;

namespace Orv;

// Satellites that a unit has created.
public static partial class SkillComponentSystem
{
    /// <summary>Creates the satellite of a cast, even if the unit has cast other skills since.</summary>
    internal static void Summon(this SkillComponent self, XPlaySummonData summonData)
    {
        // UseSkill fills the dictionary only for casts that bring satellites. Without an entry,
        // the fields keep the values they have.
        if (self.SatelliteDic.Remove(summonData.skillIndex, out var satellites))
        {
            (self.Satellites, self.TargetPos) = (satellites, summonData.targetPos);
        }

        self.SummonUnit(summonData).Coroutine();
    }

    /// <summary>Creates the satellite of the last cast at its target position.</summary>
    public static async OrvTask SummonUnit(this SkillComponent self, XPlaySummonData summonData)
    {
        // Only the first satellite of the list is created, and only if its device is a weapon with
        // a weapon config, which supplies the ConfigId of the new unit.
        if (self.Satellites is not [var satelliteData, ..] || self.GetParent<Unit>() is not { } caster
            || DeviceCategory.Instance?.Get(satelliteData.deviceId) is not { mainType: Weapon }
            || DeviceTypeWeaponCategory.Instance?.Get(satelliteData.deviceId) is not { } weapon)
        {
            return;
        }

        var unitInfo = new UnitInfo { UnitId = satelliteData.@base?.entityId ?? 0, ConfigId = weapon.droneId };
        var satellite = await UnitFactory.CreateAsync(
            self.DomainScene()!, unitInfo, EntityType.Orv_Satellite, satelliteData, summonData);
        satellite.campId = caster.CampId;
        (satellite.TargetUnit, satellite.Attacker) = (caster.TargetUnit, caster);
        satellite.Position = self.TargetPos;
        self.DomainScene()?.GetComponent<ElementManagerComponent>()?.AddSatelliteDevice(satelliteData, satellite);
        self.SummonUnits.Add(satellite);
    }

    /// <summary>Removes everything that the unit has summoned.</summary>
    public static void ResetSkill(this SkillComponent self)
    {
        var unitComponent = self.DomainScene()?.GetComponent<UnitComponent>();
        foreach (var satellite in self.SummonUnits)
        {
            // Has to come first, because it reads the entity id of the device from the unit's
            // SatelliteComponent.
            self.RemoveSatelliteDevice(satellite);
            unitComponent?.Remove(satellite);
        }

        self.SummonUnits.Clear();
    }

    /// <summary>
    /// Used by Destroy. Unlike ResetSkill, it takes away the satellites' devices but doesn't remove
    /// the units from the UnitComponent.
    /// </summary>
    private static void ClearSummoned(this SkillComponent self)
    {
        foreach (var satellite in self.SummonUnits)
        {
            self.RemoveSatelliteDevice(satellite);
        }

        self.SummonUnits.Clear();
    }

    private static void RemoveSatelliteDevice(this SkillComponent self, Unit satellite)
    {
        if (satellite.GetComponent<SatelliteComponent>()?.FightSatellite?.device?.@base is { } device)
        {
            self.DomainScene()?.GetComponent<ElementManagerComponent>()?.RemoveSatelliteDevice(device.entityId);
        }
    }
}
