/*
 * Declares a legion milestone row and its category class.
 */
namespace Orv.Config;

/// <summary>Legion milestone: goal and reward.</summary>
public sealed class LegionMilestone : ProtoObject, IConfig
{
    /// <summary>
    /// Id is itself the key here, so there is no second id column.
    /// </summary>
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? stageName { get; set; }
    [Column(3)] public string? pictureRN { get; set; }
    [Column(4)] public string? stageInfo { get; set; }
    [Column(5)] public int order { get; set; }
    [Column(6)] public int stageType { get; set; }
    /// <summary>
    /// An array that can be null, whereas stageValue in Milestone is a single int.
    /// </summary>
    [Column(7)] public int[]? stageValue { get; set; }
    [Column(8)] public int targetNum { get; set; }
    [Column(9)] public int[]? post { get; set; }
    [Column(10)] public string? reward { get; set; }
}

[Config]
public sealed class LegionMilestoneCategory : ConfigTable<LegionMilestoneCategory, LegionMilestone>;
