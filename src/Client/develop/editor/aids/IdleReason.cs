/*
 * Names one reason for an idle device by asking the ship and the device in a fixed order. The
 * first check that applies decides the text.
 */
namespace FleetClient;

/// <summary>
/// Determines why a device isn't firing. Only needed for developers, so devices don't store the reason themselves.
/// </summary>
internal static class IdleReason
{
    public static string Of(SPBaseDevice device)
    {
        var ship = device.m_ownerSP;
        // Ship-wide causes come before those of the device, so a device that is cooling down and
        // also lacks energy reports "cooling down".
        return !ship.IsExist() ? PlayersLanguage.Both("战舰已损失", "ship lost")
            : ship.IsDisableAllDevice() ? PlayersLanguage.Both("所有装备失灵", "all devices jammed")
            : !ship.CanTriggerDevice(isShowMsg: false) ? PlayersLanguage.Both("战舰不在战斗中", "ship not in the fight")
            : device is NormalDevice && ship.IsDisableNormalDevice() ? PlayersLanguage.Both("武器瘫痪", "weapons jammed")
            : device is NormalDevice && ship.IsShootingMainArtillery ? PlayersLanguage.Both("主炮正在射击", "main gun fires")
            : !device.HasCurAvailableNum() ? PlayersLanguage.Both("次数已用完", "used up")
            : !device.IsCDFinish() ? PlayersLanguage.Both("冷却中", "cooling down")
            : !device.IsEnoughEnergy() ? PlayersLanguage.Both("能量不足", "too little energy")
            : device is NormalDevice ? PlayersLanguage.Both("射程内没有目标", "no target in reach")
            : "";
    }
}
