namespace FleetClient;

/// <summary>For a device that strikes the ship's target, or a place that is chosen.</summary>
public sealed class OCSType21SkillBtn : OCSAimedSkillBtn
{
    protected override bool IsTargetLit => !IsSkillHintFollowFinger;
}
