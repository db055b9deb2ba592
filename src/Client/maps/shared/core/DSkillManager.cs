namespace FleetClient;

/// <summary>Parent of the projectiles that fleets fire on a map.</summary>
public sealed class DSkillManager : MapRootManager<DSkillManager>;
