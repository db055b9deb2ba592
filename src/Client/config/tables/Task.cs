/*
 * Keeps the task table, with one row per task: its text, target, reward, link and guide settings.
 * Rows are found by taskId, not by Id.
 */
namespace Orv.Config;

/// <summary>
/// Inside this namespace the plain name Task means this class, not the one in
/// System.Threading.Tasks, so asynchronous code here must write the full name of the latter.
/// </summary>
public sealed class Task : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int taskId { get; set; }
    [Column(3)] public string? taskName { get; set; }
    [Column(4)] public string? taskInfo { get; set; }
    [Column(5)] public int taskType { get; set; }
    [Column(6)] public int chapter { get; set; }
    [Column(7)] public string? refreshPrecondition { get; set; }
    [Column(8)] public int isFixed { get; set; }
    [Column(9)] public int weight { get; set; }
    [Column(10)] public string? taskTarget { get; set; }
    /// <summary>
    /// Amount that goes with taskTarget, which is itself text and may be null.
    /// </summary>
    [Column(11)] public int targetNum { get; set; }
    [Column(12)] public int point { get; set; }
    [Column(13)] public int rewardType { get; set; }
    [Column(14)] public string? reward { get; set; }
    [Column(15)] public int linkType { get; set; }
    /// <summary>
    /// Parameters for linkType. Can be null, so check before indexing.
    /// </summary>
    [Column(16)] public int[]? linkParameter { get; set; }
    [Column(17)] public int guideEventType { get; set; }
    [Column(18)] public string? guideEffect { get; set; }
    [Column(19)] public string? mapSearchCondition { get; set; }
    [Column(20)] public int autoTrigger { get; set; }
    [Column(21)] public string? iconRN { get; set; }
}

[Config]
public sealed class TaskCategory : ConfigTable<TaskCategory, Task>;
