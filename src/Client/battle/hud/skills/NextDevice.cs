namespace FleetClient;

/// <summary>Which of several devices of one kind a button speaks for.</summary>
public static class NextDevice
{
    /// <summary>
    /// The one that can be used first; none when all are used up. Ships that can't use any device count only where there
    /// are no others.
    /// </summary>
    public static TacticalDevice? FindNext(this List<TacticalDevice> devices) =>
        Find(devices, isDisabled: false) ?? Find(devices, isDisabled: true);

    /// <summary>Whether none that could still be used has the energy for it.</summary>
    public static bool LackEnergy(this List<TacticalDevice> devices)
    {
        var lack = false;
        foreach (var device in devices)
        {
            if (device.HasCurAvailableNum())
            {
                if (device.IsEnoughEnergy())
                {
                    return false;
                }

                lack = true;
            }
        }

        return lack;
    }

    private static TacticalDevice? Find(List<TacticalDevice> devices, bool isDisabled)
    {
        var (next, least) = ((TacticalDevice?)null, int.MaxValue);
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

            if (device.GetRemainTime() is var rest && rest < least)
            {
                (next, least) = (device, rest);
            }
        }

        return next;
    }
}
