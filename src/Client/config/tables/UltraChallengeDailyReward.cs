/*
 * Keeps the daily goals, keyed by dailyRewardGroupId and targetId. The group id comes from an
 * UltraChallenge row, and the goals of a group differ in their targetId.
 */
namespace Orv.Config;

/// <summary>Daily goal of the ultra challenge, and its reward.</summary>
public sealed class UltraChallengeDailyReward : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int dailyRewardGroupId { get; set; }
    [KeyColumn(3)] public int targetId { get; set; }
    [Column(4)] public string? targetDesc { get; set; }
    /// <summary>
    /// Number to reach, while targetDesc is its text.
    /// </summary>
    [Column(5)] public int targetValue { get; set; }
    [Column(6)] public string? Reward { get; set; }
}

[Config]
public sealed class UltraChallengeDailyRewardCategory
    : MultiKeyTable<UltraChallengeDailyRewardCategory, UltraChallengeDailyReward>;
