/*
 * Stores each level of a building as its own row and declares the category for these rows, so
 * reading a whole building means combining several rows.
 */
namespace Orv.Config;

/// <summary>One level of a legion building: condition and cost of the upgrade, and effects.</summary>
public sealed class LegionBuild : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// Key of the row. The department, type and level are plain columns outside the key, so levels
    /// 1 and 2 of one building are two rows that need different values here.
    /// </summary>
    [KeyColumn(2)] public int uniqueId { get; set; }
    [Column(3)] public int department { get; set; }
    [Column(4)] public int buildType { get; set; }
    [Column(5)] public string? buildName { get; set; }
    [Column(6)] public string? buildInfo { get; set; }
    [Column(7)] public int level { get; set; }
    [Column(8)] public string? upgradeCondition { get; set; }
    [Column(9)] public int upgradeLegionMoney { get; set; }
    [Column(10)] public string? upgradeResources { get; set; }
    [Column(11)] public int upgradeTime { get; set; }
    [Column(12)] public int attributeTarget { get; set; }
    [Column(13)] public int targetFeatureTag { get; set; }
    [Column(14)] public string? attributeEffect { get; set; }
    [Column(15)] public int attrIDChangeValue { get; set; }
    [Column(16)] public int helpTime { get; set; }
    [Column(17)] public string? helpReward { get; set; }
}

[Config]
public sealed class LegionBuildCategory : ConfigTable<LegionBuildCategory, LegionBuild>;
