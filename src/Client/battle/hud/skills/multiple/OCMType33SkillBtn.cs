namespace FleetClient;

/// <summary>For devices that are set up at a place. A tap only says so.</summary>
public sealed class OCMType33SkillBtn : OCMAimedSkillBtn
{
    protected override AttributeTypeEnum RadiusAttribute => AttributeTypeEnum.Device_HaloRange;

    protected override bool IsTargetLit => !IsSkillHintFollowFinger;

    protected override void OnClickSkillBtn() =>
        SPSelectManager.Instance.MultipleShowSPHeadMsg(DeviceSkillTriggerStateEnum.SelectForceField);
}
