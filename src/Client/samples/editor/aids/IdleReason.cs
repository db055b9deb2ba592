namespace FleetClient;

/// <summary>Finds out why a device doesn't fire now. Nobody but developers asks, so devices don't keep it themselves.</summary>
internal static class IdleReason
{
    public static string Of(SPBaseDevice device)
    {
        var ship = device.m_ownerSP;
        return !ship.IsExist() ? "ship lost"
            : ship.IsDisableAllDevice() ? "all devices jammed"
            : !ship.CanTriggerDevice(isShowMsg: false) ? "ship not in the fight"
            : device is NormalDevice && ship.IsDisableNormalDevice() ? "weapons jammed"
            : device is NormalDevice && ship.IsShootingMainArtillery ? "main artillery fires"
            : !device.HasCurAvailableNum() ? "used up"
            : !device.IsCDFinish() ? "cooling down"
            : !device.IsEnoughEnergy() ? "too little energy"
            : device is NormalDevice ? "no target in reach"
            : "";
    }
}
