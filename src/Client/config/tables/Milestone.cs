/*
 * Declares a row for one stage of an event, keyed by stageId, and its category class.
 */
namespace Orv.Config;

/// <summary>Stage of a milestone event: goal and reward.</summary>
public sealed class Milestone : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int stageId { get; set; }
    /// <summary>
    /// An int here, but a string in MilestoneType, so the two columns cannot be compared directly.
    /// </summary>
    [Column(3)] public int milestoneEvent { get; set; }
    [Column(4)] public int stageOrder { get; set; }
    [Column(5)] public int pictureId { get; set; }
    [Column(6)] public string? eventName { get; set; }
    [Column(7)] public string? stageInfo { get; set; }
    /// <summary>
    /// Has the same name and type as the key of MilestoneType. Many stages can share one value,
    /// since only stageId is the key here.
    /// </summary>
    [Column(8)] public int stageType { get; set; }
    [Column(9)] public int stageKey { get; set; }
    [Column(10)] public int stageValue { get; set; }
    [Column(11)] public string? reward { get; set; }
    [Column(12)] public string? unlockSystem { get; set; }
    [Column(13)] public int[]? processIntervention { get; set; }
    [Column(14)] public int maxDay { get; set; }
}

[Config]
public sealed class MilestoneCategory : ConfigTable<MilestoneCategory, Milestone>;
