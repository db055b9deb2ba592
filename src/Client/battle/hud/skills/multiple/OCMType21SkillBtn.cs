namespace FleetClient;

/// <summary>Button for devices that attack either the ships' current targets or a chosen position.</summary>
public sealed class OCMType21SkillBtn : OCMAimedSkillBtn
{
    protected override bool HighlightsTarget => !IsSkillHintFollowFinger;
}
