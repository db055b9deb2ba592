namespace FleetClient;

/// <summary>Button for devices that need a target position. A tap only shows a message that asks for one.</summary>
public sealed class OCMType35SkillBtn : OCMAimedSkillBtn
{
    protected override void OnClickSkillBtn() =>
        AskForPosition(DeviceSkillTriggerStateEnum.SelectTargetPos);
}
