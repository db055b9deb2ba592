/*
 * Describes lobby activities and keeps them in a table keyed by activityId. RowFormat starts from
 * a new row and sets only the fields it finds, so a 0 in timeType or holdTime can also mean that
 * nothing was stored.
 */
namespace Orv.Config;

/// <summary>Activity in the lobby: opening times and appearance.</summary>
public sealed class ActivityManage : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int activityId { get; set; }
    [Column(3)] public int activityType { get; set; }
    [Column(4)] public string? name { get; set; }
    [Column(5)] public int showType { get; set; }
    [Column(6)] public string? triggerType { get; set; }
    [Column(7)] public int timeType { get; set; }
    [Column(8)] public int holdTime { get; set; }
    [Column(9)] public string? openTime { get; set; }
    [Column(10)] public string? closeTime { get; set; }
    [Column(11)] public int timeShow { get; set; }
    [Column(12)] public int awardPreview { get; set; }
    [Column(13)] public int useType { get; set; }
    [Column(14)] public int useData { get; set; }
    [Column(15)] public string? pic { get; set; }
    /// <summary>
    /// From number 16 on, a field key needs two bytes: here it is 16 &lt;&lt; 3 | 2 = 130, stored
    /// as 0x82 0x01, while pic has 122 in one byte.
    /// </summary>
    [Column(16)] public string? title { get; set; }
    [Column(17)] public string? info { get; set; }
    [Column(18)] public int[]? titleLocation { get; set; }
    [Column(19)] public int[]? infoLocation { get; set; }
    [Column(20)] public int linkType { get; set; }
    [Column(21)] public string[]? linkDate { get; set; }
    [Column(22)] public int order { get; set; }
}

[Config]
public sealed class ActivityManageCategory : ConfigTable<ActivityManageCategory, ActivityManage>;
