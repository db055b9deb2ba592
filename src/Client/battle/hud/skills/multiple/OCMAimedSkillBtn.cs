namespace FleetClient;

/// <summary>
/// Button for devices with a target position. Dragging from the button to the battlefield sets it for all selected ships.
/// </summary>
public abstract class OCMAimedSkillBtn : OCMBaseSkillBtn
{
    /// <summary>Attribute that contains the diameter of the devices' effect.</summary>
    protected virtual AttributeTypeEnum RadiusAttribute => AttributeTypeEnum.Device_RangeOfAction;

    /// <summary>True if the indicator lights up when a target is in range.</summary>
    protected virtual bool HighlightsTarget => true;

    protected override void ShowHints()
    {
        base.ShowHints();
        ShowPointers();
    }

    protected void ShowPointers() => SPSelectManager.Instance.MultipleShowSTHPointer(
        DeviceSubType, STHPointerTypeEnum.ExplodeImpactRadius, RadiusAttribute);

    protected override void UpdateTargetHints()
    {
        var position = AimedPosition;
        SPSelectManager.Instance.MultipleUpdateSTHPointer(
            DeviceSubType, position.HasValue, position.GetValueOrDefault(), HighlightsTarget);
        if (IsLongPress && IsEnterCancelSkillBtn)
        {
            ColorHints(isWarning: true); // cancelling: places in range wouldn't be red
        }
    }

    protected override void OnRelease() => Fire(AimedPosition);

    /// <summary>Explains a tap that can't use the devices, because they need a target position.</summary>
    protected void AskForPosition(DeviceSkillTriggerStateEnum shipMessage)
    {
        SPSelectManager.Instance.MultipleShowSPHeadMsg(shipMessage);
        ShowDragHint();
    }
}
