/*
 * Triggers the device through its ship on release, after short and long presses alike, unless the
 * pointer is over the cancel area.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Button that fires a device when released. A long press shows the device's range and can be cancelled.</summary>
public sealed class NormalSkillButton(
    SkillCtrlPanel skillCtrlPanel, Transform? parentTran, Spaceship ownerSP, TacticalDevice tacticalDevice)
    : BaseSkillButton(skillCtrlPanel, parentTran, tacticalDevice)
{
    public override void Destroy()
    {
        // Destroy raises no release, so a range that is still shown has to be hidden here.
        if (IsLongPress)
        {
            ownerSP.ShowOrHideSTHRange(false, 0f);
        }

        base.Destroy();
    }

    protected override void OnLongPress() => ownerSP.ShowOrHideSTHRange(
        true, m_tacticalDevice.GetAttribute(AttributeTypeEnum.Device_MaxShootRange));

    protected override void OnPointerUp(PointerEvent baseEventData)
    {
        // Must come before the base call, which resets IsEnter. A missing cancel area gives null,
        // which also fires the device.
        if (m_skillCtrlPanel.CancelSkillButton?.IsEnter != true)
        {
            ownerSP.TriggerTacticalDevice(m_tacticalDevice.EntityId, false, Vector3.Zero);
        }

        ownerSP.ShowOrHideSTHRange(false, 0f);
        base.OnPointerUp(baseEventData);
    }
}
