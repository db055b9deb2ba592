using System.Text.Json;
using Orv.Config;
using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>Creates the data of launched drones and satellites, and of the devices that they carry.</summary>
internal static class LaunchedDeviceFactory
{
    private const int Weapon = (int)DeviceMainTypeEnum.Weapon;

    /// <summary>Creates the data of a drone. Its device is null if the tables contain none.</summary>
    /// <param name="launcherId">Id of the device that launches the drone.</param>
    /// <param name="ownerId">Entity id of the ship.</param>
    /// <param name="droneId">Id of the drone's table row.</param>
    /// <param name="parentBaseDevice">Device whose rates the drone's weapon gets. May be null.</param>
    public static FightDrone CreateDrone(int launcherId, int ownerId, int droneId, BaseDevice? parentBaseDevice)
    {
        var entityId = EntityIdManager.Instance.GetEntityId();
        return new FightDrone
        {
            @base = new FightObject
            {
                entityId = entityId, defineId = launcherId, ownerId = ownerId, campId = GetCampCode(ownerId),
                attrs = ReadAttributes(launcherId),
            },
            device = CreateDroneDevice(droneId, entityId, parentBaseDevice),
            deviceId = launcherId,
        };
    }

    /// <summary>
    /// Side code of a ship as used in messages. A drone without a side would attack everybody, including its own ship.
    /// </summary>
    public static int GetCampCode(int shipId) =>
        (EntityManager.Instance.Get(shipId) as Spaceship)?.SpaceshipRData.m_campIdS ?? 0;

    /// <summary>Creates the data of the device that a drone or satellite carries.</summary>
    public static FightDevice? CreateDroneDevice(int droneId, int ownerId, BaseDevice? parentBaseDevice)
    {
        if (DroneCategory.Instance?.Get(droneId) is { } drone)
        {
            return Create(drone.device, ownerId, parentBaseDevice);
        }

        JudgeLog.LogErrorOnce($"LS Launched Device : can not find data : droneId({droneId})");
        return null;
    }

    /// <summary>Creates the data of a device from its table rows. Null, with a logged error, if the device is unknown.</summary>
    public static FightDevice? Create(int deviceId, int ownerId, BaseDevice? parentBaseDevice)
    {
        if (DeviceCategory.Instance?.Get(deviceId) is not { } deviceRow)
        {
            JudgeLog.LogErrorOnce($"LS Launched Device : can not find data : deviceId({deviceId})");
            return null;
        }

        var attributes = new List<PB.Attribute>();
        AddAttribute(Device_UseNum, deviceRow.availableNum);
        AddAttribute(Device_PreCoolDown, deviceRow.preCoolDown);
        AddAttribute(Device_CoolDown, deviceRow.coolDown);
        var weapon = deviceRow.mainType == Weapon ? DeviceTypeWeaponCategory.Instance?.Get(deviceId) : null;
        if (weapon is not null)
        {
            AddAttribute(Device_MinShootRange, weapon.minShootRange);
            AddAttribute(Device_MaxShootRange, weapon.maxShootRange);
        }

        if (parentBaseDevice is not null)
        {
            for (var type = Device_HitRate; type <= Device_BufferDurationTime; type++)
            {
                AddAttribute(type, parentBaseDevice.GetAttribute(type));
            }
        }
        else if (weapon is not null)
        {
            AddAttribute(Device_MinDamage, weapon.damage1);
            AddAttribute(Device_MaxDamage, weapon.damage2);
        }

        return new FightDevice
        {
            @base = new FightObject
            {
                ownerId = ownerId, entityId = EntityIdManager.Instance.GetEntityId(), defineId = deviceRow.deviceId,
                attrs = attributes,
            },
        };

        void AddAttribute(AttributeTypeEnum type, int value) =>
            attributes.Add(new PB.Attribute { id = (int)type, value = value });
    }

    /// <summary>Attributes of all drones that a weapon launches.</summary>
    private static List<PB.Attribute> ReadAttributes(int launcherId)
    {
        var attributesJson = DeviceCategory.Instance?.Get(launcherId) is { mainType: Weapon }
            ? DeviceTypeWeaponCategory.Instance?.Get(launcherId)?.otherAttr : null;
        try
        {
            return string.IsNullOrEmpty(attributesJson) ? [] : [.. (Orv.JsonHelper.FromJson<int[][]>(attributesJson) ?? [])
                .Where(static pair => pair.Length > 1)
                .Select(static pair => new PB.Attribute { id = pair[0], value = pair[1] })];
        }
        catch (JsonException error)
        {
            JudgeLog.LogErrorOnce($"LS Launched Device : deviceId({launcherId}) : otherAttr({attributesJson}) : {error.Message}");
            return [];
        }
    }
}
