namespace Orv.Config;

/// <summary>Reward for a range of ranks in one stage of the space-lord contest.</summary>
public sealed class ActivitySpaceLordRank : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int stage { get; set; }
    [KeyColumn(3)] public int rangeId { get; set; }
    [Column(4)] public int[]? rankRange { get; set; }
    [Column(5)] public int showType { get; set; }
    [Column(6)] public string? Reward { get; set; }
}

[Config]
public sealed class ActivitySpaceLordRankCategory : MultiKeyTable<ActivitySpaceLordRankCategory, ActivitySpaceLordRank>;
