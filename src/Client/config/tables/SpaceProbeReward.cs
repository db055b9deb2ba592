namespace Orv.Config;

/// <summary>Rewards for one level of the space probe, and the distances needed for them.</summary>
public sealed class SpaceProbeReward : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int level { get; set; }
    [Column(3)] public int distance1 { get; set; }
    [Column(4)] public string? reward1 { get; set; }
    [Column(5)] public int distance2 { get; set; }
    [Column(6)] public string? reward2 { get; set; }
    [Column(7)] public int[]? rewardPreview { get; set; }
}

[Config]
public sealed class SpaceProbeRewardCategory : ConfigTable<SpaceProbeRewardCategory, SpaceProbeReward>;
