namespace Orv.Config;

/// <summary>Reward for a range of positions in the online arena.</summary>
public sealed class OnlineArenaReward : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rangeId { get; set; }
    [Column(3)] public int[]? rankRange { get; set; }
    [Column(4)] public int showType { get; set; }
    [Column(5)] public string? reward { get; set; }
}

[Config]
public sealed class OnlineArenaRewardCategory : ConfigTable<OnlineArenaRewardCategory, OnlineArenaReward>;
