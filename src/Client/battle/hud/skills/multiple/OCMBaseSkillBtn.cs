/*
 * Puts a list of devices of one type, often spread over several ships, behind a single button.
 * Init takes type and description from the first device and keeps the caller's list; usability
 * checks, firing and hints then go through SPSelectManager by that type rather than device by
 * device. Whoever changes the shared list has to call RefreshDevices, as the button otherwise
 * recomputes its count only on device or ship events. Recycle lets go of the list.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Base class of buttons that use all devices of one type of the selected ships at once.</summary>
public abstract class OCMBaseSkillBtn : OperCommandBaseSkillBtn
{
    private OCMSkillStateTog? m_ocmSkillStateTog;

    /// <summary>Shared with the selection manager, which changes the list when the selection changes.</summary>
    private List<TacticalDevice> m_tacticalDevices = [];

    public sealed override SPSelectStateEnum SPSelectState => SPSelectStateEnum.Multiple;

    protected sealed override string TemplatePath => ResDefine.RNF_Battle_BtnOCMSkill;

    protected DeviceSubTypeEnum DeviceSubType => m_deviceSubType;

    protected sealed override string SkillDesc => m_skillDesc;

    protected sealed override int DescriptionTextId => TextIdDefine.Id_OCMBaseSkillBtn_Text_1;

    /// <summary>
    /// One device with a finished cooldown is enough; an empty list gives false.
    /// </summary>
    protected sealed override bool IsShowCSBtn => m_tacticalDevices.Exists(static device => device.IsCDFinish());

    private DeviceSubTypeEnum m_deviceSubType = DeviceSubTypeEnum.Bullet;
    private string m_skillDesc = "";

    /// <param name="tacticalDevices">Devices of one type; at least one.</param>
    public void Init(List<TacticalDevice> tacticalDevices)
    {
        // HideHints finds the devices by DeviceSubType, so hints of the previous type can only be
        // hidden before that field is replaced below.
        SetHintsVisible(false); // a held button shows them again for the new devices
        m_tacticalDevices = tacticalDevices;
        // Throws if the list is empty.
        var deviceData = tacticalDevices[0].m_deviceRData;
        (m_deviceSubType, m_skillDesc) = (deviceData.m_subType, deviceData.m_skillDesc);
        Show(tacticalDevices, $"OCMSkill_{(int)DeviceSubType}");
        RefreshDevices();
    }

    /// <summary>Updates the button after the list of devices has changed. Without devices, it can't be used.</summary>
    public void RefreshDevices()
    {
        m_ocmSkillStateTog?.Init(DeviceSubType);
        UseCoutRelated();
    }

    public override void Recycle()
    {
        base.Recycle();
        // Replaced rather than cleared, because clearing would also empty the selection manager's
        // list.
        m_tacticalDevices = [];
    }

    protected override void Construction(Transform? parent)
    {
        base.Construction(parent);
        m_ocmSkillStateTog = new OCMSkillStateTog(m_uiReference);
    }

    protected override void OnTacticalDeviceStateChange(int deviceId)
    {
        // Comes before the check of the list, because the indicators also cover ships that aren't
        // selected.
        m_ocmSkillStateTog?.OnTacticalDeviceStateChange(deviceId);
        if (m_tacticalDevices.FindById(deviceId) is not null)
        {
            UseCoutRelated();
        }
    }

    protected override void OnRefreshNoUseTip(int shipId)
    {
        foreach (var device in m_tacticalDevices)
        {
            if (device.m_ownerSP.EntityId == shipId)
            {
                UseCoutRelated();
                return;
            }
        }
    }

    protected sealed override bool IsUsable(bool isShowMsg) =>
        SPSelectManager.Instance.IsCanTriggerTacticalDevice(DeviceSubType, isShowMsg);

    /// <summary>
    /// Without a position, the flag is false and the zero vector beside it is only a filler.
    /// </summary>
    protected override void Fire(Vector3? position) => SPSelectManager.Instance.MultipleTrigerTacticalDevice(
        DeviceSubType, position.HasValue, position.GetValueOrDefault());

    protected override void ShowHints() =>
        SPSelectManager.Instance.MultipleShowOrHideSTHRange(DeviceSubType, isShow: true);

    protected override void HideHints()
    {
        SPSelectManager.Instance.MultipleShowOrHideSTHRange(DeviceSubType, isShow: false);
        SPSelectManager.Instance.MultipleHideSTHPointer(DeviceSubType);
    }

    protected override void ColorHints(bool isWarning) => SPSelectManager.Instance.MultipleSTHColor(DeviceSubType, isWarning);

    private void UseCoutRelated()
    {
        // The count is that of one device, not a sum: if the device found has 2 uses left, the
        // button shows 2 whatever the others have. Without such a device it shows 0 and no
        // unusable mark.
        var nextDevice = m_tacticalDevices.FindNextUsable();
        ShowUseCount(nextDevice?.GetCurAvailableNum() ?? 0);
        ShowUnusable(nextDevice?.m_ownerSP.IsDisableAllDevice() ?? false, TextIdDefine.Id_OCMBaseSkillBtn_Text_0);
    }
}
