using System.Numerics;

namespace FleetClient;

// Tactical devices of the selected ships, named by their kind.
public sealed partial class BattleGuideManager
{
    public void MultipleShowOrHideSTHRange(int subType, bool isShow) =>
        SPSelectManager.Instance.MultipleShowOrHideSTHRange((DeviceSubTypeEnum)subType, isShow);

    /// <summary>Shows how far around its aim the device works.</summary>
    public void MultipleShowSTHPointer(int subType) => SPSelectManager.Instance.MultipleShowSTHPointer(
        (DeviceSubTypeEnum)subType, STHPointerTypeEnum.ExplodeImpactRadius, AttributeTypeEnum.Device_RangeOfAction);

    public void MultipleHideSTHPointer(int subType) =>
        SPSelectManager.Instance.MultipleHideSTHPointer((DeviceSubTypeEnum)subType);

    /// <summary>Moves the aim to the place of the field under a point of the screen.</summary>
    public void MultipleUpdateSTHPointer(int subType, Vector2 screenPosition)
    {
        if (BattleSceneOperUtil.GetSceneElementByScreenPos(screenPosition, out var place, out _))
        {
            SPSelectManager.Instance.MultipleUpdateSTHPointer(
                (DeviceSubTypeEnum)subType, hasTargetPos: true, place, isShowTargetLight: false);
        }
    }

    public void TriggerTacticalDevice(int subType, Vector3 position) =>
        ForSelected(ship => ship.TriggerTacticalDevice((DeviceSubTypeEnum)subType, hasTargetPos: true, position));

    /// <summary>Makes the devices ready again at once.</summary>
    public void RefreshTacticalDeviceCD(int subType) =>
        ForSelected(ship => ship.StopTacticalDeviceCD((DeviceSubTypeEnum)subType));

    /// <summary>Takes the buttons of a kind away, or gives them back.</summary>
    public void TacticalDeviceShowOrHide(int subType, bool isHide)
    {
        m_hideSkillList.Remove(subType);
        if (isHide)
        {
            m_hideSkillList.Add(subType);
        }

        BattleEvents.SelectionChanged.Raise();
    }

    public bool IsHideTactical(int subType) => m_hideSkillList.Contains(subType);
}
