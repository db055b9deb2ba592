namespace Orv.Config;

/// <summary>Task of a level-up activity, with a free and a paid reward.</summary>
public sealed class ActivityLevelup : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int activityId { get; set; }
    [KeyColumn(3)] public int taskId { get; set; }
    [Column(4)] public int needLevel { get; set; }
    [Column(5)] public string? normalReward { get; set; }
    [Column(6)] public int[]? exchange { get; set; }
    [Column(7)] public string? proReward { get; set; }
}

[Config]
public sealed class ActivityLevelupCategory : MultiKeyTable<ActivityLevelupCategory, ActivityLevelup>;
