namespace FleetClient;

/// <summary>For devices that strike their ships' targets, or a place that is chosen.</summary>
public sealed class OCMType21SkillBtn : OCMAimedSkillBtn
{
    protected override bool IsTargetLit => !IsSkillHintFollowFinger;
}
