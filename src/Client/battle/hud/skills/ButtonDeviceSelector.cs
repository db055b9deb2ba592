namespace FleetClient;

/// <summary>Chooses the device that a button represents when it stands for several devices of the same type.</summary>
public static class ButtonDeviceSelector
{
    /// <summary>
    /// The device that can be used first, or null if all are used up. Devices of ships whose devices are disabled count only
    /// if there are no others.
    /// </summary>
    public static TacticalDevice? FindNextUsable(this List<TacticalDevice> devices) =>
        Find(devices, isDisabled: false) ?? Find(devices, isDisabled: true);

    /// <summary>True if devices have uses left, but none of them has enough energy.</summary>
    public static bool AreOutOfEnergy(this List<TacticalDevice> devices)
    {
        var lacksEnergy = false;
        foreach (var device in devices)
        {
            if (device.HasCurAvailableNum())
            {
                if (device.IsEnoughEnergy())
                {
                    return false;
                }

                lacksEnergy = true;
            }
        }

        return lacksEnergy;
    }

    private static TacticalDevice? Find(List<TacticalDevice> devices, bool isDisabled)
    {
        var (nextDevice, minTime) = ((TacticalDevice?)null, int.MaxValue);
        foreach (var device in devices)
        {
            if (device.m_ownerSP.IsDisableAllDevice() != isDisabled || !device.HasCurAvailableNum())
            {
                continue;
            }

            if (device.IsAvailable(isShowMsg: false))
            {
                return device;
            }

            if (device.GetRemainTime() is var remaining && remaining < minTime)
            {
                (nextDevice, minTime) = (device, remaining);
            }
        }

        return nextDevice;
    }
}
