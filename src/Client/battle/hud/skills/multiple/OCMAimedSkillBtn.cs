namespace FleetClient;

/// <summary>
/// Button for devices with a target position. Dragging from the button to the battlefield sets it for all selected ships.
/// </summary>
public abstract class OCMAimedSkillBtn : OCMBaseSkillBtn
{
    /// <summary>Attribute that contains the diameter of the devices' effect.</summary>
    protected virtual AttributeTypeEnum RadiusAttribute => AttributeTypeEnum.Device_RangeOfAction;

    /// <summary>True if the indicator lights up when a target is in range.</summary>
    protected virtual bool IsTargetLit => true;

    protected override void ShowHints()
    {
        base.ShowHints();
        ShowPointers();
    }

    protected void ShowPointers() => SPSelectManager.Instance.MultipleShowSTHPointer(
        DeviceSubType, STHPointerTypeEnum.ExplodeImpactRadius, RadiusAttribute);

    protected override void Aim()
    {
        var place = AimedPlace;
        SPSelectManager.Instance.MultipleUpdateSTHPointer(
            DeviceSubType, place.HasValue, place.GetValueOrDefault(), IsTargetLit);
        if (IsLongPress && IsEnterCancelSkillBtn)
        {
            ColorHints(isRed: true); // cancelling: places in range wouldn't be red
        }
    }

    protected override void OnRelease() => Fire(AimedPlace);
}
