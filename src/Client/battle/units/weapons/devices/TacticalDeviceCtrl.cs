using System.Numerics;

namespace FleetClient;

/// <summary>Tactical devices of a ship, sorted by descending range.</summary>
public sealed partial class TacticalDeviceCtrl
{
    private readonly Spaceship ownerSP;
    private readonly List<TacticalDevice> tacticalDevices;
    private readonly List<TacticalDevice> bySubType;

    public TacticalDeviceCtrl(Spaceship ownerSP, List<DeviceRData> deviceRDatas)
    {
        this.ownerSP = ownerSP;
        tacticalDevices = DeviceLists.Create(
            deviceRDatas, DeviceTypeEnum.Tactical, record => new TacticalDevice(record.m_entityId, ownerSP, record));
        bySubType = [.. tacticalDevices.OrderBy(static device => device.m_deviceRData.m_subType)];
    }

    public List<TacticalDevice> GetDevices() => tacticalDevices;

    /// <summary>Tactical devices in the order of the player's buttons.</summary>
    public List<TacticalDevice> GetTacticalDevicesSortByDeviceSubType() => bySubType;

    public TacticalDevice? GetDeviceByEI(int entityId) => tacticalDevices.FindByEI(entityId);

    public TacticalDevice? GetByDeviceSubType(DeviceSubTypeEnum deviceSubType)
    {
        foreach (var device in tacticalDevices)
        {
            if (device.m_deviceRData.m_subType == deviceSubType)
            {
                return device;
            }
        }

        return null;
    }

    public int GetTotalMass() => tacticalDevices.GetTotalMass();

    public float GetMaxShootRange() =>
        tacticalDevices is [var first, ..] ? first.GetAttribute(AttributeTypeEnum.Device_MaxShootRange) : 0;

    /// <summary>True if the ship's device of this subtype has this AI use type.</summary>
    public bool IsDeviceUseType(DeviceSubTypeEnum deviceSubType, int aiUseType) =>
        GetByDeviceSubType(deviceSubType)?.m_deviceRData.m_aiUseType == aiUseType;

    /// <summary>Ends the cooldown of all devices of this subtype.</summary>
    public void StopCD(DeviceSubTypeEnum deviceSubType)
    {
        foreach (var device in tacticalDevices)
        {
            if (device.m_deviceRData.m_subType == deviceSubType)
            {
                device.StopCD();
            }
        }
    }

    /// <summary>Uses a device on command of the player.</summary>
    public void Trigger(int entityId, bool hasTargetPos, Vector3 targetPos) =>
        GetDeviceByEI(entityId)?.Trigger(isTriggerByAI: false, hasTargetPos, targetPos);

    public void Reset()
    {
        StopWaits();
        tacticalDevices.ForEach(static device => device.Reset());
    }

    public void StartPreCD() => tacticalDevices.ForEach(static device => device.StartPreCD());

    public void Destroy()
    {
        tacticalDevices.Unregister();
        bySubType.Clear();
        ReleaseWaits();
    }
}
