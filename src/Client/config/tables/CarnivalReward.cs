namespace Orv.Config;

/// <summary>Reward of the carnival activity, and the points needed for it.</summary>
public sealed class CarnivalReward : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int stage { get; set; }
    [Column(3)] public int needPoint { get; set; }
    [Column(4)] public int[]? reward { get; set; }
    [Column(5)] public int isRare { get; set; }
}

[Config]
public sealed class CarnivalRewardCategory : ConfigTable<CarnivalRewardCategory, CarnivalReward>;
