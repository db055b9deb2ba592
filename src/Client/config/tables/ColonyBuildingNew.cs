/*
 * Defines a colony building and its table, keyed by buildingType and buildNum. The second and
 * third building of a type are therefore separate rows, each with its own cost and time.
 */
namespace Orv.Config;

/// <summary>Colony building, numbered by construction order.</summary>
public sealed class ColonyBuildingNew : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int buildingType { get; set; }
    /// <summary>
    /// Counts buildings, not levels, so a level must not be passed here.
    /// </summary>
    [KeyColumn(3)] public int buildNum { get; set; }
    [Column(4)] public int specialBuilding { get; set; }
    [Column(5)] public string? buildingName { get; set; }
    [Column(6)] public string? buildingInfo { get; set; }
    [Column(7)] public string? icon { get; set; }
    [Column(8)] public int productId { get; set; }
    [Column(9)] public int produceTimeType { get; set; }
    /// <summary>
    /// An array, whereas ColonyBuilding has two single attribute columns.
    /// </summary>
    [Column(10)] public int[]? attrId { get; set; }
    [Column(11)] public int progressCondition { get; set; }
    [Column(12)] public string? cost { get; set; }
    [Column(13)] public int time { get; set; }
    [Column(14)] public string? attributeEffect { get; set; }
    [Column(15)] public string? addAttributeEffect { get; set; }
    [Column(16)] public int comicGroupId { get; set; }
}

[Config]
public sealed class ColonyBuildingNewCategory : MultiKeyTable<ColonyBuildingNewCategory, ColonyBuildingNew>;
