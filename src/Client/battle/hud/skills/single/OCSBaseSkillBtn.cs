using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Base class of buttons for one device of a single selected ship.</summary>
public abstract class OCSBaseSkillBtn : OperCommandBaseSkillBtn
{
    private Spaceship? m_ownerSP;
    private TacticalDevice? m_tacticalDevice;
    private SceneObject? m_autoUse;

    public sealed override SPSelectStateEnum SPSelectState => SPSelectStateEnum.Single;

    protected sealed override string TemplatePath => ResDefine.RNF_Battle_BtnOCSSkill;

    /// <summary>Ship that carries the device. Valid from <see cref="Init"/> until the button returns to its pool.</summary>
    protected Spaceship OwnerSP => m_ownerSP!;

    protected sealed override string SkillDesc => m_tacticalDevice!.m_deviceRData.m_skillDesc;

    protected sealed override int DescriptionTextId => TextIdDefine.Id_OCSBaseSkillBtn_Text_1;

    protected sealed override bool IsShowCSBtn => m_tacticalDevice!.IsCDFinish();

    /// <summary>Radius of the range indicator around the ship.</summary>
    protected virtual float RangeRadius => GetAttribute(AttributeTypeEnum.Device_MaxShootRange);

    protected virtual STHPointerTypeEnum PointerType => STHPointerTypeEnum.Target;

    /// <summary>Diameter of the device's effect around its target position.</summary>
    protected virtual float PointerRadius => 0f;

    /// <summary>True if the indicator lights up when a target is in range.</summary>
    protected virtual bool HighlightsTarget => true;

    /// <summary>Maximum distance at which the device can be aimed.</summary>
    protected float MaxAimDistance =>
        GetAttribute(AttributeTypeEnum.Device_MaxShootRange) - BattleDefine.MaxShootRangeOffset;

    public void Init(Spaceship ownerSP, TacticalDevice tacticalDevice)
    {
        (m_ownerSP, m_tacticalDevice) = (ownerSP, tacticalDevice);
        Show([tacticalDevice], $"OCSSkill_{(int)tacticalDevice.m_deviceRData.m_subType}");
        ShowUseCount(tacticalDevice.GetCurAvailableNum());
        OnRefreshNoUseTip(ownerSP.EntityId);
    }

    /// <summary>Shows or hides the mark for automatic use of devices.</summary>
    public void SetAutoUseActive(bool isActive) => m_autoUse?.Active = isActive;

    public override void Recycle()
    {
        base.Recycle();
        (m_ownerSP, m_tacticalDevice) = (null, null);
    }

    protected override void Construction(Transform? parent)
    {
        base.Construction(parent);
        m_autoUse = m_uiReference.Find<UiRect>("AutoUse")?.Owner;
    }

    protected override void OnTacticalDeviceStateChange(int deviceId)
    {
        if (m_tacticalDevice is { } device && device.EntityId == deviceId)
        {
            // All buttons share the cancel button, so hide it only if this button is pressed.
            if (IsPointDown && !device.IsCDFinish())
            {
                ShowOrHideCSBtn(false);
            }

            ShowUseCount(device.GetCurAvailableNum());
        }
    }

    protected override void OnRefreshNoUseTip(int shipId)
    {
        if (m_ownerSP?.EntityId == shipId)
        {
            ShowUnusable(m_ownerSP.IsDisableAllDevice(), TextIdDefine.Id_OCSBaseSkillBtn_Text_0);
        }
    }

    protected float GetAttribute(AttributeTypeEnum type) => m_tacticalDevice!.GetAttribute(type);

    /// <summary>Ignores other devices of the same type on the ship.</summary>
    protected sealed override bool IsUsable(bool isShowMsg) =>
        SPSelectManager.IsCanTriggerTacticalDevice(m_tacticalDevice!, isShowMsg);

    protected override void Fire(Vector3? position) =>
        OwnerSP.TriggerTacticalDevice(m_tacticalDevice!.EntityId, position.HasValue, position.GetValueOrDefault());

    protected override void PointerDownCB() => CanTrigger();

    protected override void ShowHints() => OwnerSP.ShowOrHideSTHRange(true, RangeRadius);

    protected override void HideHints()
    {
        OwnerSP.ShowOrHideSTHRange(false, 0f);
        OwnerSP.HideSTHPointer();
    }

    protected override void ColorHints(bool isWarning)
    {
        OwnerSP.SetRangeColor(isWarning);
        OwnerSP.STHLineColor(isWarning);
        OwnerSP.STHPointgerColor(isWarning);
    }

    protected override void UpdateTargetHints()
    {
        if (GetAimPosition() is { } position)
        {
            // Show the indicator again, as it is hidden while there is no target.
            OwnerSP.ShowSTHPointer(PointerType, PointerRadius);
            OwnerSP.UpdateSTHPointer(position, HighlightsTarget, PointerType == STHPointerTypeEnum.ExplodeImpactRadius);
        }
        else
        {
            OwnerSP.HideSTHPointer();
        }
    }

    /// <summary>Shows a message above the ship, such as a request to choose a position, if the device can be used.</summary>
    protected void ShowShipMessage(string text)
    {
        if (CanTrigger())
        {
            BattleEvents.HeadMessageAdded.Raise(OwnerSP.EntityId, text);
        }
    }

    /// <summary>Current target position. Null if there is nothing to indicate.</summary>
    protected virtual Vector3? GetAimPosition() => null;

    /// <summary>Position of the ship's target. Null if the target is invisible or out of range.</summary>
    protected Vector3? GetTargetPosition() =>
        OwnerSP.GetTargetSP() is { } target && !target.IsInvisibility()
        && Vector3.Distance(target.Position, OwnerSP.Position) <= MaxAimDistance ? target.Position : null;
}
