namespace FleetClient;

/// <summary>
/// Button for devices that attack each ship's current target. A long press shows which targets are in range. Only a click
/// fires: dragging the finger off the button cancels.
/// </summary>
public sealed class OCMNormalSkillBtn : OCMBaseSkillBtn
{
    protected override void ShowHints()
    {
        if (HasTarget)
        {
            base.ShowHints();
            SPSelectManager.Instance.MultipleShowSTHPointer(
                DeviceSubType, STHPointerTypeEnum.Target, AttributeTypeEnum.None);
        }
    }

    protected override void UpdateTargetHints()
    {
        if (HasTarget)
        {
            SPSelectManager.Instance.MultipleUpdateSTHPointer(
                DeviceSubType, hasTargetPos: false, default, isShowTargetLight: false);
        }
    }

    protected override void PointerUpCB() => SetHintsVisible(false);

    /// <summary>Does nothing: target indicators keep their colour.</summary>
    protected override void ColorHints(bool isWarning)
    {
    }

    /// <summary>
    /// True for devices that need a target, unlike those that help friendly ships or work all around their ship.
    /// </summary>
    private bool HasTarget => DeviceSubType is not DeviceSubTypeEnum.EMP and < DeviceSubTypeEnum.Thruster;
}
