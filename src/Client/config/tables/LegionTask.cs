/*
 * Declares a legion task row, keyed by taskId, and its category class.
 */
namespace Orv.Config;

/// <summary>Legion task: target and reward.</summary>
public sealed class LegionTask : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int taskId { get; set; }
    [Column(3)] public string? taskInfo { get; set; }
    /// <summary>
    /// A nullable string, separate from the number in targetNum, so it must be parsed before any
    /// numeric comparison.
    /// </summary>
    [Column(4)] public string? taskTarget { get; set; }
    [Column(5)] public int targetNum { get; set; }
    [Column(6)] public string? reward { get; set; }
    [Column(7)] public int enable { get; set; }
}

[Config]
public sealed class LegionTaskCategory : ConfigTable<LegionTaskCategory, LegionTask>;
