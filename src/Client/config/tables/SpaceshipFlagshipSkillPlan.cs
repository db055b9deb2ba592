/*
 * Stores a flagship skill as several rows, one for each level, keyed by flagshipSkillId and level
 * together.
 */
namespace Orv.Config;

/// <summary>One level of a flagship skill.</summary>
public sealed class SpaceshipFlagshipSkillPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int flagshipSkillId { get; set; }
    [Column(3)] public string? name { get; set; }
    [KeyColumn(4)] public int level { get; set; }
    /// <summary>
    /// Capitalised unlike its neighbours; C# names are case-sensitive, so code has to write it this
    /// way.
    /// </summary>
    [Column(5)] public string? Info { get; set; }
    [Column(6)] public string? iconRN { get; set; }
    [Column(7)] public int stageCondition { get; set; }
    [Column(8)] public string? cost { get; set; }
    [Column(9)] public int effectType { get; set; }
    /// <summary>
    /// An array that goes with effectType; it can be null, so check it before reading an element.
    /// </summary>
    [Column(10)] public int[]? effectParameter { get; set; }
    [Column(11)] public int coolDown { get; set; }
    [Column(12)] public int availableNum { get; set; }
}

[Config]
public sealed class SpaceshipFlagshipSkillPlanCategory
    : MultiKeyTable<SpaceshipFlagshipSkillPlanCategory, SpaceshipFlagshipSkillPlan>;
