namespace FleetClient;

/// <summary>
/// For devices that strike their ships' targets: a hold shows which of them reach theirs. Only a click uses them, so one
/// who draws the finger away has changed his mind.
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

    protected override void Aim()
    {
        if (HasTarget)
        {
            SPSelectManager.Instance.MultipleUpdateSTHPointer(
                DeviceSubType, hasTargetPos: false, default, isShowTargetLight: false);
        }
    }

    protected override void PointerUpCB() => SetHints(false);

    /// <summary>Targets stay as they are, whatever the finger does.</summary>
    protected override void ColorHints(bool isRed)
    {
    }

    /// <summary>What helps its own side, or works all around a ship, has none.</summary>
    private bool HasTarget => DeviceSubType is not DeviceSubTypeEnum.EMP and < DeviceSubTypeEnum.Thruster;
}
