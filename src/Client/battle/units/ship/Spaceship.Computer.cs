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

    /// <summary>Whether it uses its tactical devices by itself.</summary>
    public bool GetIsAutoTriggerTacticalDevice() => !IsDestroy && aiCtrl.IsAutoTriggerTacticalDevice;

    /// <summary>Remembered for the player's own ships. Those of others may have the same numbers.</summary>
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
