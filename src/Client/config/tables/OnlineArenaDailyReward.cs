/*
 * Declares a daily task row, keyed by dailyTaskId, and its category class.
 */
namespace Orv.Config;

/// <summary>Daily task of the online arena.</summary>
public sealed class OnlineArenaDailyReward : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int dailyTaskId { get; set; }
    /// <summary>
    /// Not part of the key, so several tasks can share a type and differ in taskValue.
    /// </summary>
    [Column(3)] public int taskType { get; set; }
    [Column(4)] public int taskValue { get; set; }
    [Column(5)] public string? taskDesc { get; set; }
    [Column(6)] public string? reward { get; set; }
}

[Config]
public sealed class OnlineArenaDailyRewardCategory
    : ConfigTable<OnlineArenaDailyRewardCategory, OnlineArenaDailyReward>;
