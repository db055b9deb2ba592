namespace Orv.Config;

/// <summary>Reward of the cooperative legion map, and the condition for it.</summary>
public sealed class LegionGveReward : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rewardType { get; set; }
    [KeyColumn(3)] public int stage { get; set; }
    [Column(4)] public int[]? condition { get; set; }
    [Column(5)] public string? rewardList { get; set; }
}

[Config]
public sealed class LegionGveRewardCategory : MultiKeyTable<LegionGveRewardCategory, LegionGveReward>;
