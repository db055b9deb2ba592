namespace Orv.Config;

/// <summary>
/// One level of a legion (a guild of players): experience needed, and limits for members, funds and donations.
/// </summary>
public sealed class Legion : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int legionLevel { get; set; }
    [Column(3)] public int legionMember { get; set; }
    [Column(4)] public int legionMaxFund { get; set; }
    [Column(5)] public int[]? dailyMaxDonate { get; set; }
    [Column(6)] public int[]? dailyMaxEXP { get; set; }
    [Column(7)] public int[]? levelUpEXP { get; set; }
    [Column(8)] public int recruitLimit { get; set; }
}

[Config]
public sealed class LegionCategory : ConfigTable<LegionCategory, Legion>;
