/*
 * Defines one upgrade level of a base building and its table. Levels 1 and 2 of the same building
 * are two rows with equal buildType, so name, icon and texts are held per level and not once per
 * building.
 */
namespace Orv.Config;

/// <summary>One level of a building in the base: condition and cost of the upgrade, and effects.</summary>
public sealed class Build : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// First part of the key. The second part is level, further down among the plain columns.
    /// </summary>
    [KeyColumn(2)] public int buildType { get; set; }
    [Column(3)] public string? buildName { get; set; }
    [Column(4)] public string? buildInfo { get; set; }
    [Column(5)] public int pictureId { get; set; }
    [Column(6)] public string? buildIcon { get; set; }
    [KeyColumn(7)] public int level { get; set; }
    /// <summary>
    /// Not part of the key, although it stands next to level.
    /// </summary>
    [Column(8)] public int defaultLevel { get; set; }
    [Column(9)] public string? upgradePrecondition { get; set; }
    [Column(10)] public string? upgradeResources { get; set; }
    [Column(11)] public int upgradeTime { get; set; }
    [Column(12)] public string? attributeEffect { get; set; }
    [Column(13)] public string? attributeEffect2 { get; set; }
    [Column(14)] public string? upgradeSpecialInfo { get; set; }
    [Column(15)] public string? stagePreview { get; set; }
    [Column(16)] public string? upgradeReward { get; set; }
    [Column(17)] public int spaceStationEffect { get; set; }
}

[Config]
public sealed class BuildCategory : MultiKeyTable<BuildCategory, Build>;
