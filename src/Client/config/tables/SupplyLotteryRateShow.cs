/*
 * Keeps the odds for display, keyed by supplyLotteryId and rewardType, so a lottery has a separate
 * row for each reward type.
 */
namespace Orv.Config;

/// <summary>Lottery odds, as shown to players.</summary>
public sealed class SupplyLotteryRateShow : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int supplyLotteryId { get; set; }
    [KeyColumn(3)] public int rewardType { get; set; }
    [Column(4)] public string? name { get; set; }
    /// <summary>
    /// Ready-made text, not a number; the rates in SupplyLottery are separate int columns.
    /// </summary>
    [Column(5)] public string? rate { get; set; }
    [Column(6)] public string? desc { get; set; }
    [Column(7)] public string? detail { get; set; }
}

[Config]
public sealed class SupplyLotteryRateShowCategory : MultiKeyTable<SupplyLotteryRateShowCategory, SupplyLotteryRateShow>;
