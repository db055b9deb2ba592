namespace Orv.Config;

/// <summary>Reward of a collecting activity, and the points needed for it.</summary>
public sealed class ActivityCollectTrain : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int activityId { get; set; }
    [KeyColumn(3)] public int idIndex { get; set; }
    [Column(4)] public int needPoint { get; set; }
    [Column(5)] public string? reward { get; set; }
}

[Config]
public sealed class ActivityCollectTrainCategory : MultiKeyTable<ActivityCollectTrainCategory, ActivityCollectTrain>;
