namespace FleetClient;

// Automatic behaviour of the ship.
public sealed partial class Spaceship
{
    private readonly AICtrl aiCtrl;

    /// <summary>
    /// Enables or disables the ship's behaviour tree. It chooses targets and, depending on the tree, also moves the ship or
    /// uses devices.
    /// </summary>
    public void SetAIEnable(bool isEnable)
    {
        if (!IsDestroy)
        {
            aiCtrl.SetEnable(isEnable);
        }
    }

    /// <summary>True if the ship uses its tactical devices automatically.</summary>
    public bool GetIsAutoTriggerTacticalDevice() => !IsDestroy && aiCtrl.IsAutoTriggerTacticalDevice;

    /// <summary>
    /// Turns automatic use of tactical devices on or off. The setting is saved for the player's own ships only, as those of
    /// others may have the same unique ids.
    /// </summary>
    public void SetIsAutoTriggerTacticalDevice(bool value)
    {
        if (!IsDestroy)
        {
            aiCtrl.IsAutoTriggerTacticalDevice = value;
            if (IsBelongToMainViewRole())
            {
                BattleUtil.SaveIsAutoTriggerTacticalDevice(SpaceshipRData.m_uid, value);
            }
        }
    }
}
