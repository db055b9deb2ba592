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

    protected sealed override DeviceSubTypeEnum DeviceSubType => m_deviceSubType;

    protected sealed override string SkillDesc => m_skillDesc;

    protected sealed override bool IsShowCSBtn => m_tacticalDevices.Exists(static device => device.IsCDFinish());

    private DeviceSubTypeEnum m_deviceSubType = DeviceSubTypeEnum.Bullet;
    private string m_skillDesc = "";

    /// <param name="tacticalDevices">Devices of one type; at least one.</param>
    public void Init(List<TacticalDevice> tacticalDevices)
    {
        SetHints(false); // a held button shows them again for the new devices
        m_tacticalDevices = tacticalDevices;
        var record = tacticalDevices[0].m_deviceRData;
        (m_deviceSubType, m_skillDesc) = (record.m_subType, record.m_skillDesc);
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
        m_tacticalDevices = [];
    }

    protected override void Construction(Transform? parent)
    {
        base.Construction(parent);
        m_ocmSkillStateTog = new OCMSkillStateTog(m_uiReference);
    }

    protected override void OnTacticalDeviceStateChange(int deviceEI)
    {
        m_ocmSkillStateTog?.OnTacticalDeviceStateChange(deviceEI);
        if (m_tacticalDevices.FindByEI(deviceEI) is not null)
        {
            UseCoutRelated();
        }
    }

    protected override void OnRefreshNoUseTip(int spEI)
    {
        foreach (var device in m_tacticalDevices)
        {
            if (device.m_ownerSP.EntityId == spEI)
            {
                UseCoutRelated();
                return;
            }
        }
    }

    protected sealed override bool IsUsable(bool isShowMsg) =>
        SPSelectManager.Instance.IsCanTriggerTacticalDevice(DeviceSubType, isShowMsg);

    protected override void Fire(Vector3? place) => SPSelectManager.Instance.MultipleTrigerTacticalDevice(
        DeviceSubType, place.HasValue, place.GetValueOrDefault());

    protected override void ShowHints() =>
        SPSelectManager.Instance.MultipleShowOrHideSTHRange(DeviceSubType, isShow: true);

    protected override void HideHints()
    {
        SPSelectManager.Instance.MultipleShowOrHideSTHRange(DeviceSubType, isShow: false);
        SPSelectManager.Instance.MultipleHideSTHPointer(DeviceSubType);
    }

    protected override void ColorHints(bool isRed) => SPSelectManager.Instance.MultipleSTHColor(DeviceSubType, isRed);

    private void UseCoutRelated()
    {
        var next = m_tacticalDevices.FindNext();
        ShowUseCount(next?.GetCurAvailableNum() ?? 0);
        ShowNoUse(next?.m_ownerSP.IsDisableAllDevice() ?? false, TextIdDefine.Id_OCMBaseSkillBtn_Text_0);
    }
}
