/*
 * Defines the cost and effect of a building level, keyed by buildingType and level.
 */
namespace Orv.Config;

/// <summary>One level of a colony building: its cost and effects.</summary>
public sealed class ColonyBuildingLevel : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int buildingType { get; set; }
    [KeyColumn(3)] public int level { get; set; }
    [Column(4)] public string? cost { get; set; }
    [Column(5)] public string? upgradeEffect { get; set; }
    /// <summary>
    /// The only array in the row. It can be null, while cost and upgradeEffect are text.
    /// </summary>
    [Column(6)] public int[]? attrPreview { get; set; }
}

[Config]
public sealed class ColonyBuildingLevelCategory : MultiKeyTable<ColonyBuildingLevelCategory, ColonyBuildingLevel>;
