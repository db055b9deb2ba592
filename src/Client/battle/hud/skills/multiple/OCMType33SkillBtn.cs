namespace FleetClient;

/// <summary>For devices that are set up at a place. A tap only says so.</summary>
public sealed class OCMType33SkillBtn : OCMAimedSkillBtn
{
    protected override AttributeTypeEnum RadiusAttribute => AttributeTypeEnum.Device_HaloRange;

    protected override bool IsTargetLit => !IsSkillHintFollowFinger;

    /// <summary>A slow tap is one, too: it wastes no device on the ship's target.</summary>
    protected override void OnRelease()
    {
        if (AimedPlace is { } place)
        {
            Fire(place);
        }
        else
        {
            OnClickSkillBtn();
        }
    }

    protected override void OnClickSkillBtn() =>
        SPSelectManager.Instance.MultipleShowSPHeadMsg(DeviceSkillTriggerStateEnum.SelectForceField);
}
