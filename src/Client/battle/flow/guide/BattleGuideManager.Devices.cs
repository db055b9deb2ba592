using System.Numerics;

namespace FleetClient;

// Tutorial commands for tactical devices of the selected ships. Devices are chosen by their subtype.
public sealed partial class BattleGuideManager
{
    public void MultipleShowOrHideSTHRange(int subType, bool isShow) =>
        SPSelectManager.Instance.MultipleShowOrHideSTHRange((DeviceSubTypeEnum)subType, isShow);

    /// <summary>Shows the effect radius around the target position.</summary>
    public void MultipleShowSTHPointer(int subType) => SPSelectManager.Instance.MultipleShowSTHPointer(
        (DeviceSubTypeEnum)subType, STHPointerTypeEnum.ExplodeImpactRadius, AttributeTypeEnum.Device_RangeOfAction);

    public void MultipleHideSTHPointer(int subType) =>
        SPSelectManager.Instance.MultipleHideSTHPointer((DeviceSubTypeEnum)subType);

    /// <summary>Moves the target indicator to the battlefield position under a screen position.</summary>
    public void MultipleUpdateSTHPointer(int subType, Vector2 screenPosition)
    {
        if (BattleSceneOperUtil.GetSceneElementByScreenPos(screenPosition, out var position, out _))
        {
            SPSelectManager.Instance.MultipleUpdateSTHPointer(
                (DeviceSubTypeEnum)subType, hasTargetPos: true, position, isShowTargetLight: false);
        }
    }

    public void TriggerTacticalDevice(int subType, Vector3 position) =>
        ForEachSelected(ship => ship.TriggerTacticalDevice((DeviceSubTypeEnum)subType, hasTargetPos: true, position));

    /// <summary>Ends the cooldown of the devices.</summary>
    public void RefreshTacticalDeviceCD(int subType) =>
        ForEachSelected(ship => ship.StopTacticalDeviceCD((DeviceSubTypeEnum)subType));

    /// <summary>Hides or shows the buttons of a device subtype.</summary>
    public void TacticalDeviceShowOrHide(int subType, bool isHide)
    {
        m_hideSkillList.Remove(subType);
        if (isHide)
        {
            m_hideSkillList.Add(subType);
        }

        BattleEvents.SelectionChanged.Raise();
    }

    /// <summary>True if one of the player's ships has used such a device in this battle.</summary>
    public bool HasUsedDevice(int subType) => OwnSideShips.Exists(ship => ship.GetTacticalDevices()?.Exists(device =>
        device.WasUsed && (int)device.m_deviceRData.m_subType == subType) == true);

    public bool IsHideTactical(int subType) => m_hideSkillList.Contains(subType);
}
