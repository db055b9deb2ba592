namespace FleetClient;

/// <summary>Functions for lists of a ship's devices.</summary>
internal static class DeviceListExtensions
{
    private const long MaxTotalMass = int.MaxValue / 4;

    /// <summary>Creates all devices of a type, sorted by descending range, and registers them as entities.</summary>
    public static List<T> CreateDevices<T>(List<DeviceRData> deviceDatas, DeviceTypeEnum type, Func<DeviceRData, T> createDevice)
        where T : SPBaseDevice
    {
        var devices = deviceDatas.Where(deviceData => deviceData.m_deviceType == type).Select(createDevice)
            .OrderByDescending(static device => device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange)).ToList();
        devices.ForEach(EntityManager.Instance.Add);
        return devices;
    }

    public static T? FindById<T>(this List<T> devices, int entityId) where T : SPBaseDevice
    {
        foreach (var device in devices)
        {
            if (device.EntityId == entityId)
            {
                return device;
            }
        }

        return null;
    }

    /// <summary>Total mass, limited so that further sums don't overflow.</summary>
    public static int GetTotalMass<T>(this List<T> devices) where T : SPBaseDevice => (int)Math.Clamp(
        devices.Sum(static device => (long)device.GetAttribute(AttributeTypeEnum.Mass)), -MaxTotalMass, MaxTotalMass);

    public static void DestroyAll<T>(this List<T> devices) where T : SPBaseDevice
    {
        foreach (var device in devices)
        {
            EntityManager.Instance.Remove(device);
            device.Destroy();
        }

        devices.Clear();
    }
}
