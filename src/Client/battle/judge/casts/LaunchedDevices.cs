using System.Text.Json;
using Orv.Config;
using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>Makes the records of what devices launch: drones and satellites, and the devices that these carry.</summary>
internal static class LaunchedDevices
{
    private const int Weapon = (int)DeviceMainTypeEnum.Weapon;

    /// <summary>A drone without a device when its tables have no row for one.</summary>
    /// <param name="launcherId">The device that it starts from.</param>
    /// <param name="ownerEI">The ship that it belongs to.</param>
    /// <param name="droneId">What it is.</param>
    /// <param name="parentBaseDevice">Whose rates its weapon has.</param>
    public static FightDrone CreateDrone(int launcherId, int ownerEI, int droneId, BaseDevice? parentBaseDevice)
    {
        var entityId = EntityIdManager.Instance.GetEntityId();
        return new FightDrone
        {
            @base = new FightObject
            {
                entityId = entityId, defineId = launcherId, ownerId = ownerEI, campId = FindCamp(ownerEI),
                attrs = ReadAttributes(launcherId),
            },
            device = CreateForDrone(droneId, entityId, parentBaseDevice),
            deviceId = launcherId,
        };
    }

    /// <summary>The side of a ship as messages write it. Whatever has none fires at everybody, its own ship first.</summary>
    public static int FindCamp(int shipEI) =>
        (EntityManager.Instance.Get(shipEI) as Spaceship)?.SpaceshipRData.m_campIdS ?? 0;

    /// <summary>The device that a kind of drone or satellite carries.</summary>
    public static FightDevice? CreateForDrone(int droneId, int ownerEI, BaseDevice? parentBaseDevice)
    {
        if (DroneCategory.Instance?.Get(droneId) is { } drone)
        {
            return Create(drone.device, ownerEI, parentBaseDevice);
        }

        JudgeLog.Report($"LS Launched Device : can not find data : droneId({droneId})");
        return null;
    }

    /// <summary>None, with an error in the log, for an unknown device.</summary>
    public static FightDevice? Create(int deviceId, int ownerEI, BaseDevice? parentBaseDevice)
    {
        if (DeviceCategory.Instance?.Get(deviceId) is not { } row)
        {
            JudgeLog.Report($"LS Launched Device : can not find data : deviceId({deviceId})");
            return null;
        }

        var attributes = new List<PB.Attribute>();
        Add(Device_UseNum, row.availableNum);
        Add(Device_PreCoolDown, row.preCoolDown);
        Add(Device_CoolDown, row.coolDown);
        var weapon = row.mainType == Weapon ? DeviceTypeWeaponCategory.Instance?.Get(deviceId) : null;
        if (weapon is not null)
        {
            Add(Device_MinShootRange, weapon.minShootRange);
            Add(Device_MaxShootRange, weapon.maxShootRange);
        }

        if (parentBaseDevice is not null)
        {
            for (var type = Device_HitRate; type <= Device_BufferDurationTime; type++)
            {
                Add(type, parentBaseDevice.GetAttribute(type));
            }
        }
        else if (weapon is not null)
        {
            Add(Device_MinDamage, weapon.damage1);
            Add(Device_MaxDamage, weapon.damage2);
        }

        return new FightDevice
        {
            @base = new FightObject
            {
                ownerId = ownerEI, entityId = EntityIdManager.Instance.GetEntityId(), defineId = row.deviceId,
                attrs = attributes,
            },
        };

        void Add(AttributeTypeEnum type, int value) =>
            attributes.Add(new PB.Attribute { id = (int)type, value = value });
    }

    /// <summary>What all drones from a weapon have.</summary>
    private static List<PB.Attribute> ReadAttributes(int launcherId)
    {
        var text = DeviceCategory.Instance?.Get(launcherId) is { mainType: Weapon }
            ? DeviceTypeWeaponCategory.Instance?.Get(launcherId)?.otherAttr : null;
        try
        {
            return string.IsNullOrEmpty(text) ? [] : [.. (Orv.JsonHelper.FromJson<int[][]>(text) ?? [])
                .Where(static pair => pair.Length > 1)
                .Select(static pair => new PB.Attribute { id = pair[0], value = pair[1] })];
        }
        catch (JsonException error)
        {
            JudgeLog.Report($"LS Launched Device : deviceId({launcherId}) : otherAttr({text}) : {error.Message}");
            return [];
        }
    }
}
