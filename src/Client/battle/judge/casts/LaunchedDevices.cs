using System.Text.Json;
using Orv.Config;
using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>Creates the data of launched drones and satellites, and of the devices that they carry.</summary>
internal static class LaunchedDevices
{
    private const int Weapon = (int)DeviceMainTypeEnum.Weapon;

    /// <summary>Creates the data of a drone. Its device is null if the tables contain none.</summary>
    /// <param name="launcherId">Id of the device that launches the drone.</param>
    /// <param name="ownerEI">Entity id of the ship.</param>
    /// <param name="droneId">Id of the drone's table row.</param>
    /// <param name="parentBaseDevice">Device whose rates the drone's weapon gets. May be null.</param>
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

    /// <summary>
    /// Side code of a ship as used in messages. A drone without a side would attack everybody, including its own ship.
    /// </summary>
    public static int FindCamp(int shipEI) =>
        (EntityManager.Instance.Get(shipEI) as Spaceship)?.SpaceshipRData.m_campIdS ?? 0;

    /// <summary>Creates the data of the device that a drone or satellite carries.</summary>
    public static FightDevice? CreateForDrone(int droneId, int ownerEI, BaseDevice? parentBaseDevice)
    {
        if (DroneCategory.Instance?.Get(droneId) is { } drone)
        {
            return Create(drone.device, ownerEI, parentBaseDevice);
        }

        JudgeLog.Report($"LS Launched Device : can not find data : droneId({droneId})");
        return null;
    }

    /// <summary>Creates the data of a device from its table rows. Null, with a logged error, if the device is unknown.</summary>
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

    /// <summary>Attributes of all drones that a weapon launches.</summary>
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
