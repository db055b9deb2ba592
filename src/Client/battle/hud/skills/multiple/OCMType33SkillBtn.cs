namespace FleetClient;

/// <summary>
/// Button for the force fields of several ships. They protect friendly ships, so they never open at the ships' targets. A
/// tap, or a long press without a target position, only shows a message that explains how to aim.
/// </summary>
public sealed class OCMType33SkillBtn : OCMAimedSkillBtn
{
    protected override AttributeTypeEnum RadiusAttribute => AttributeTypeEnum.Device_HaloRange;

    protected override bool HighlightsTarget => false;

    protected override void UpdateTargetHints()
    {
        if (AimedPosition is null)
        {
            SPSelectManager.Instance.MultipleHideSTHPointer(DeviceSubType);
        }
        else
        {
            ShowPointers();
            base.UpdateTargetHints();
        }
    }

    protected override void OnRelease()
    {
        if (AimedPosition is null)
        {
            OnClickSkillBtn();
        }
        else
        {
            base.OnRelease();
        }
    }

    protected override void OnClickSkillBtn() =>
        AskForPosition(DeviceSkillTriggerStateEnum.SelectForceField);
}
