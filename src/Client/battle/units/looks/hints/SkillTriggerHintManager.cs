namespace FleetClient;

/// <summary>Parent object for aiming indicators.</summary>
public sealed class SkillTriggerHintManager : HintRootManager<SkillTriggerHintManager>;
