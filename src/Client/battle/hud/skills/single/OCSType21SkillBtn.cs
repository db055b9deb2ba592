namespace FleetClient;

/// <summary>Button for a device that attacks either the ship's current target or a chosen position.</summary>
public sealed class OCSType21SkillBtn : OCSAimedSkillBtn
{
    protected override bool HighlightsTarget => !IsSkillHintFollowFinger;
}
