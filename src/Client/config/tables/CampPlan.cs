/*
 * Defines one step of a faction's plan. Steps share campPlanId and differ in order, so steps 1 and
 * 2 of a plan are two rows.
 */
namespace Orv.Config;

/// <summary>One level of a faction's rewards and stories, with the conditions for them.</summary>
public sealed class CampPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int campPlanId { get; set; }
    [KeyColumn(3)] public int order { get; set; }
    /// <summary>
    /// A number, whereas infoCodition is text.
    /// </summary>
    [Column(4)] public int rewardCondition { get; set; }
    [Column(5)] public string? rewardItem { get; set; }
    [Column(6)] public string? rewardAttributeId { get; set; }
    [Column(7)] public string? infoCodition { get; set; }
    /// <summary>
    /// Separate from unlockDesc and nullable like it, so check both lengths before sharing an
    /// index.
    /// </summary>
    [Column(8)] public string[]? infoDetail { get; set; }
    [Column(9)] public string[]? unlockDesc { get; set; }
}

[Config]
public sealed class CampPlanCategory : MultiKeyTable<CampPlanCategory, CampPlan>;
