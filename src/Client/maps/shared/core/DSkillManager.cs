namespace FleetClient;

/// <summary>The parent of what fleets fire on a map.</summary>
public sealed class DSkillManager : MapRootManager<DSkillManager>;
