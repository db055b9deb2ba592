/*
 * Holds spending rewards keyed by activityId alone, so the key leaves room for one needMoney
 * threshold per activity. ActivityLevelup, in contrast, has taskId as a second key for several
 * rows per activity.
 */
namespace Orv.Config;

/// <summary>Activity reward for spending a certain amount of real money.</summary>
public sealed class ActivityRecharge : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int activityId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? title { get; set; }
    [Column(5)] public string? slogan { get; set; }
    [Column(6)] public string? pic { get; set; }
    [Column(7)] public int needMoney { get; set; }
    [Column(8)] public string? reward { get; set; }
}

[Config]
public sealed class ActivityRechargeCategory : ConfigTable<ActivityRechargeCategory, ActivityRecharge>;
