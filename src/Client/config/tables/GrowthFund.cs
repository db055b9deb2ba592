namespace Orv.Config;

/// <summary>Reward of the growth fund, and the level needed for it.</summary>
public sealed class GrowthFund : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int fundId { get; set; }
    [Column(3)] public int needLevel { get; set; }
    [Column(4)] public string? icon { get; set; }
    [Column(5)] public string? reward { get; set; }
}

[Config]
public sealed class GrowthFundCategory : ConfigTable<GrowthFundCategory, GrowthFund>;
