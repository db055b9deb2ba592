namespace FleetClient;

/// <summary>Functions for lists of a ship's devices.</summary>
internal static class DeviceLists
{
    private const long MostMass = int.MaxValue / 4;

    /// <summary>Creates all devices of a type, sorted by descending range, and registers them as entities.</summary>
    public static List<T> Create<T>(List<DeviceRData> records, DeviceTypeEnum type, Func<DeviceRData, T> make)
        where T : SPBaseDevice
    {
        var devices = records.Where(record => record.m_deviceType == type).Select(make)
            .OrderByDescending(static device => device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange)).ToList();
        devices.ForEach(EntityManager.Instance.Add);
        return devices;
    }

    public static T? FindByEI<T>(this List<T> devices, int entityId) where T : SPBaseDevice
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
        devices.Sum(static device => (long)device.GetAttribute(AttributeTypeEnum.Mass)), -MostMass, MostMass);

    public static void Unregister<T>(this List<T> devices) where T : SPBaseDevice
    {
        foreach (var device in devices)
        {
            EntityManager.Instance.Remove(device);
            device.Destroy();
        }

        devices.Clear();
    }
}
