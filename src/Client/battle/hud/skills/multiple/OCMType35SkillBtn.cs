namespace FleetClient;

/// <summary>For devices that need a place. A tap only asks for it.</summary>
public sealed class OCMType35SkillBtn : OCMAimedSkillBtn
{
    protected override void OnClickSkillBtn() =>
        SPSelectManager.Instance.MultipleShowSPHeadMsg(DeviceSkillTriggerStateEnum.SelectTargetPos);
}
