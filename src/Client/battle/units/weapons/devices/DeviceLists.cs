namespace FleetClient;

/// <summary>What the lists of a ship's devices have in common.</summary>
internal static class DeviceLists
{
    private const long MostMass = int.MaxValue / 4;

    /// <summary>Makes the devices of a kind, those with the longest range first, and gives them to the battle.</summary>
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

    /// <summary>Far below what an int holds, so that the sums of a ship stay whole.</summary>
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
