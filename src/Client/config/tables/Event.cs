/*
 * Holds the stages of events, one row per stage. EventCategory finds a row by unitId, the id of
 * the stage, and not by eventId, which the stages of one event share. The stages form a graph: a
 * stage names the one that follows success and the one that follows failure, so a chain is walked
 * by looking up one unitId after another.
 */
namespace Orv.Config;

/// <summary>One stage of an event: trigger, task and next stage.</summary>
public sealed class Event : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// A plain column, so a lookup in EventCategory by this number would be taken for a unitId.
    /// </summary>
    [Column(2)] public int eventId { get; set; }
    [KeyColumn(3)] public int unitId { get; set; }
    [Column(4)] public string? eventName { get; set; }
    [Column(5)] public string? eventInfo { get; set; }
    [Column(6)] public string? eventIconRN { get; set; }
    [Column(7)] public string? eventPictureRN { get; set; }
    [Column(8)] public string? tipIconRN { get; set; }
    [Column(9)] public string? uiIconRN { get; set; }
    [Column(10)] public int mainType { get; set; }
    [Column(11)] public int[]? eventTags { get; set; }
    [Column(12)] public int[]? typeTag { get; set; }
    [Column(13)] public int eventLevel { get; set; }
    [Column(14)] public int saveLevelRecord { get; set; }
    [Column(15)] public int priority { get; set; }
    [Column(16)] public string? createPrecondition { get; set; }
    [Column(17)] public int weight { get; set; }
    [Column(18)] public string? targetCondition { get; set; }
    [Column(19)] public int ignoreTargetMaxNum { get; set; }
    [Column(20)] public int showType { get; set; }
    [Column(21)] public int remindType { get; set; }
    [Column(22)] public int switchGalaxyInside { get; set; }
    [Column(23)] public string? event2DTemplate { get; set; }
    [Column(24)] public string? remindText { get; set; }
    [Column(25)] public int[]? vanishRule { get; set; }
    [Column(26)] public string? nextEvent { get; set; }
    [Column(27)] public int canRetry { get; set; }
    [Column(28)] public string? unitNote { get; set; }
    [Column(29)] public int logicType { get; set; }
    [Column(30)] public int[]? parameter { get; set; }
    [Column(31)] public int triggerType { get; set; }
    /// <summary>
    /// Id of a stage, to be looked up as a unitId. With 101 here and 102 in failureNextUnit,
    /// success leads to row 101 and failure to row 102. Unset, it reads as 0.
    /// </summary>
    [Column(32)] public int successNextUnit { get; set; }
    [Column(33)] public int successTrigger { get; set; }
    [Column(34)] public int failureNextUnit { get; set; }
    [Column(35)] public int failureTrigger { get; set; }
    [Column(36)] public int interruptReturnUnit { get; set; }
    [Column(37)] public int battleProcessAfterEvent { get; set; }
    [Column(38)] public string? successReward { get; set; }
    [Column(39)] public string? failureReward { get; set; }
    /// <summary>
    /// Numbers in an array, whereas successReward and failureReward are text, so the reward columns
    /// can't be read by the same code.
    /// </summary>
    [Column(40)] public int[]? extraDynamicReward { get; set; }
    [Column(41)] public string? stageReward { get; set; }
    [Column(42)] public string? successBuff { get; set; }
    [Column(43)] public string? failureBuff { get; set; }
    [Column(44)] public int[]? rewardPreview { get; set; }
}

[Config]
public sealed class EventCategory : ConfigTable<EventCategory, Event>;
