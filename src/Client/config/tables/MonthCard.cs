namespace Orv.Config;

/// <summary>Month card: a purchase that gives the player a reward every day for a limited time.</summary>
public sealed class MonthCard : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int monthCardID { get; set; }
    [Column(3)] public int monthCardType { get; set; }
    [Column(4)] public int goodsId { get; set; }
    [Column(5)] public string? price { get; set; }
    [Column(6)] public string? icon { get; set; }
    [Column(7)] public string? firstReward { get; set; }
    [Column(8)] public string? dailyReward { get; set; }
    [Column(9)] public int day { get; set; }
    [Column(10)] public int dayLimit { get; set; }
}

[Config]
public sealed class MonthCardCategory : ConfigTable<MonthCardCategory, MonthCard>;
