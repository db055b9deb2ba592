namespace FleetClient;

/// <summary>Holds what shows where devices will strike.</summary>
public sealed class SkillTriggerHintManager : HintRootManager<SkillTriggerHintManager>;
