/*
 * Describes one research project per row, keyed by scienceSkillId, and places it in a field
 * through scienceBookId.
 */
namespace Orv.Config;

/// <summary>Research project: conditions, cost, duration and effects.</summary>
public sealed class ScienceSkill : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int scienceSkillId { get; set; }
    [Column(3)] public string? skillName { get; set; }
    [Column(4)] public string? skillDesc { get; set; }
    [Column(5)] public string? iconRN { get; set; }
    [Column(6)] public int scienceBookId { get; set; }
    /// <summary>
    /// Prerequisites come in two forms: this array of numbers, and preCondition as text. Either can
    /// be null, so a check has to cope with both.
    /// </summary>
    [Column(7)] public int[]? preSkillId { get; set; }
    [Column(8)] public string? preCondition { get; set; }
    [Column(9)] public string? cost { get; set; }
    [Column(10)] public int time { get; set; }
    [Column(11)] public int scienceEffectType { get; set; }
    [Column(12)] public int attributeTarget { get; set; }
    [Column(13)] public int targetFeatureTag { get; set; }
    /// <summary>
    /// Null is possible here and in itemReward, so a project need not have both kinds of result.
    /// </summary>
    [Column(14)] public string? attributeEffect { get; set; }
    [Column(15)] public string? itemReward { get; set; }
}

[Config]
public sealed class ScienceSkillCategory : ConfigTable<ScienceSkillCategory, ScienceSkill>;
