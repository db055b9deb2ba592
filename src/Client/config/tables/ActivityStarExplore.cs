namespace Orv.Config;

/// <summary>Reward of the star-exploration activity, and the number needed for it.</summary>
public sealed class ActivityStarExplore : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [KeyColumn(2)] public int groudId { get; set; }
    [Column(3)] public int needNum { get; set; }
    [Column(4)] public string? reward { get; set; }
}

[Config]
public sealed class ActivityStarExploreCategory : MultiKeyTable<ActivityStarExploreCategory, ActivityStarExplore>;
