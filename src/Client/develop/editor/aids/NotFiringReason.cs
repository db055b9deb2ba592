/*
 * Walks an ordered chain of checks on a device and its ship and returns a bilingual text for the
 * first one that applies, so causes that affect the whole ship hide those of the single device. If
 * none applies, a NormalDevice is reported as having no target, and other devices give an empty
 * string.
 */
namespace FleetClient;

/// <summary>
/// Determines why a device isn't firing. Only needed for developers, so devices don't store the reason themselves.
/// </summary>
internal static class NotFiringReason
{
    public static string GetReason(SPBaseDevice device)
    {
        var ship = device.m_ownerSP;
        // The existence check has to come first, because the conditions after it query the ship.
        return !ship.IsExist() ? PlayerLanguage.CombineLanguages("战舰已损失", "ship lost")
            : ship.IsDisableAllDevice() ? PlayerLanguage.CombineLanguages("所有装备失灵", "all devices jammed")
            : !ship.CanTriggerDevice(isShowMsg: false)
                ? PlayerLanguage.CombineLanguages("战舰不在战斗中", "ship not in the fight")
            : device is NormalDevice && ship.IsDisableNormalDevice()
                ? PlayerLanguage.CombineLanguages("武器瘫痪", "weapons jammed")
            : device is NormalDevice && ship.IsShootingMainArtillery
                ? PlayerLanguage.CombineLanguages("主炮正在射击", "main gun fires")
            : !device.HasCurAvailableNum() ? PlayerLanguage.CombineLanguages("次数已用完", "used up")
            : !device.IsCDFinish() ? PlayerLanguage.CombineLanguages("冷却中", "cooling down")
            : !device.IsEnoughEnergy() ? PlayerLanguage.CombineLanguages("能量不足", "too little energy")
            : device is NormalDevice ? PlayerLanguage.CombineLanguages("射程内没有目标", "no target in reach")
            : "";
    }
}
