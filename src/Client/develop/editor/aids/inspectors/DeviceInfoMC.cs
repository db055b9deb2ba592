/*
 * Mirrors the devices of a unit into DeviceInfoData records. Init selects the unit and creates the
 * records, the refresh triggered by BattleInfoMC overwrites them in place, and Destroy drops both
 * references, which turns further refreshes into no-ops. A record belongs to a position in the
 * list and not to a fixed device, so code that holds on to one sees its values change.
 */
using PB;

namespace FleetClient;

/// <summary>Copies the values of all devices of a ship, or of a drone's weapon.</summary>
public sealed class DeviceInfoMC : BattleInfoMC
{
    public OwnDeviceI? m_ownDeviceI { get; private set; }

    public EntityType m_entityType { get; private set; }

    /// <summary>Automatic devices first, then those that are triggered manually. Null if the unit has no devices.</summary>
    public List<DeviceInfoData>? m_deviceRDataEditors { get; private set; }

    public void Init(OwnDeviceI ownDeviceI)
    {
        m_ownDeviceI = ownDeviceI;
        // An owner that isn't a BaseEntity gets Orv_None and therefore no records.
        m_entityType = (ownDeviceI as BaseEntity)?.EntityMainType ?? EntityType.Orv_None;
        // Sets the number of records until the next Init: three normal and two tactical devices
        // give five.
        var count = m_entityType switch
        {
            EntityType.Orv_Drone => 1,
            EntityType.Orv_Spaceship =>
                (ownDeviceI.GetNormalDevices()?.Count ?? 0) + (ownDeviceI.GetTacticalDevices()?.Count ?? 0),
            _ => 0,
        };
        // Select creates a separate object per device. Null instead of an empty list makes Refresh
        // return early.
        m_deviceRDataEditors = count == 0 ? null : [.. Enumerable.Range(0, count).Select(static _ => new DeviceInfoData())];
    }

    public void Destroy() => (m_ownDeviceI, m_deviceRDataEditors) = (null, null);

    internal override void Refresh()
    {
        // Applies before Init, after Destroy and for units without devices.
        if (m_ownDeviceI is not { } owner || m_deviceRDataEditors is not { } deviceInfos)
        {
            return;
        }

        // Shared with the local function Copy, which advances it only when it copies a device, so
        // null entries leave no gaps.
        var nextIndex = 0;
        if (m_entityType == EntityType.Orv_Drone)
        {
            Copy(owner.GetDroneNormalDevice());
            return;
        }

        foreach (var device in owner.GetNormalDevices() ?? [])
        {
            Copy(device);
        }

        foreach (var device in owner.GetTacticalDevices() ?? [])
        {
            Copy(device);
        }

        void Copy(BaseDevice? device)
        {
            // The bound matters if the unit has gained devices since Init; the surplus is ignored.
            if (device is not null && nextIndex < deviceInfos.Count)
            {
                Refresh(deviceInfos[nextIndex++], device);
            }
        }
    }

    /// <summary>Copies a device's values. Fields that only weapons have stay unchanged for other devices.</summary>
    private static void Refresh(DeviceInfoData info, BaseDevice device)
    {
        // This is a reference to the live device, which lets ShipReport read the remaining
        // cooldown between two refreshes.
        info.m_baseDevice = device;
        (info.m_deviceId, info.m_name) = (device.m_deviceRData.m_deviceId, device.m_deviceRData.m_name);
        info.m_useNum = device.GetAttribute(AttributeTypeEnum.Device_UseNum);
        (info.m_preCoolDown, info.m_coolDown) = (device.GetPreCoolDown(), device.GetCoolDown());
        info.m_energyCost = device.GetAttribute(AttributeTypeEnum.Device_EnergyCost);
        info.m_failReason = device.m_failReason;
        // A record that has never held a weapon keeps its zeros here, and ShipReport relies on
        // them to omit the weapon lines.
        if (device.m_deviceRData.m_mainType != DeviceMainTypeEnum.Weapon)
        {
            return;
        }

        info.m_bulleMaxHp = device.GetAttribute(AttributeTypeEnum.Device_BulleMaxHp);
        info.m_minShootRange = device.GetAttribute(AttributeTypeEnum.Device_MinShootRange);
        info.m_maxShootRange = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);
        info.m_maxSpeed = device.GetAttribute(AttributeTypeEnum.Device_MaxSpeed);
        (info.m_hitRate, info.m_crit) = (device.GetHitRate(), device.GetCrit());
        info.m_critDamage = device.GetAttribute(AttributeTypeEnum.Device_CritDamage);
        info.m_minDamage = device.GetAttribute(AttributeTypeEnum.Device_MinDamage);
        info.m_maxDamage = device.GetAttribute(AttributeTypeEnum.Device_MaxDamage);
        info.m_penetrationRate = device.GetAttribute(AttributeTypeEnum.Device_PenetrationRate);
    }
}
