/*
 * Keeps the ship level table, where levelPlanId and level together pick out a row. Id is an
 * ordinary column here, so it can't serve for a lookup.
 */
namespace Orv.Config;

/// <summary>Cost and attribute changes for one ship level.</summary>
public sealed class SpaceshipLevelPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int levelPlanId { get; set; }
    [KeyColumn(3)] public int level { get; set; }
    [Column(4)] public int upgradeType { get; set; }
    [Column(5)] public int stage { get; set; }
    [Column(6)] public int showLevel { get; set; }
    /// <summary>
    /// Stays raw text, as does attrEffect, and may be null, so test for null before parsing.
    /// </summary>
    [Column(7)] public string? cost { get; set; }
    [Column(8)] public int maxRefitPoint { get; set; }
    [Column(9)] public string? attrEffect { get; set; }
    [Column(10)] public int extraScore { get; set; }
}

[Config]
public sealed class SpaceshipLevelPlanCategory : MultiKeyTable<SpaceshipLevelPlanCategory, SpaceshipLevelPlan>;
