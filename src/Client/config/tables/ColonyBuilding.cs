/*
 * Defines a colony building at one level, keyed by buildingType and buildingLevel.
 * ColonyBuildingLevel and ColonyBuildingNew also start their keys with buildingType, but continue
 * with level and buildNum, so a key for one table must not be reused blindly for another.
 */
namespace Orv.Config;

/// <summary>One level of a colony building: product, upgrade cost and effects.</summary>
public sealed class ColonyBuilding : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int buildingType { get; set; }
    [Column(3)] public string? buildingName { get; set; }
    [Column(4)] public string? buildingInfo { get; set; }
    [Column(5)] public string? buildingIcon { get; set; }
    [Column(6)] public int maxNum { get; set; }
    [Column(7)] public int productStorage { get; set; }
    /// <summary>
    /// Second part of the key, placed after several plain columns.
    /// </summary>
    [KeyColumn(8)] public int buildingLevel { get; set; }
    [Column(9)] public int buildCondition { get; set; }
    [Column(10)] public int productId { get; set; }
    /// <summary>
    /// Numbers of attributes, not amounts: this one and workerAttributeId must not be used as the
    /// output itself.
    /// </summary>
    [Column(11)] public int productivityAttributeId { get; set; }
    [Column(12)] public int workerAttributeId { get; set; }
    [Column(13)] public string? upgradeResources { get; set; }
    [Column(14)] public int time { get; set; }
    [Column(15)] public string? attributeEffect { get; set; }
    [Column(16)] public string? attributeEffect2 { get; set; }
    [Column(17)] public string? addAttributeEffect { get; set; }
    [Column(18)] public string? stagePreview { get; set; }
    [Column(19)] public int comicGroupId { get; set; }
    [Column(20)] public string? icon { get; set; }
}

[Config]
public sealed class ColonyBuildingCategory : MultiKeyTable<ColonyBuildingCategory, ColonyBuilding>;
