/*
 * Keeps the guaranteed rewards of lotteries, found by hiddenDataId, which a SupplyLottery row
 * carries. Id is not the key.
 */
namespace Orv.Config;

/// <summary>Guaranteed reward after a certain number of draws.</summary>
public sealed class SupplyLotteryHiddenData : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int hiddenDataId { get; set; }
    /// <summary>
    /// Number of draws that belongs to the reward in this row.
    /// </summary>
    [Column(3)] public int num { get; set; }
    [Column(4)] public int[]? reward { get; set; }
}

[Config]
public sealed class SupplyLotteryHiddenDataCategory
    : ConfigTable<SupplyLotteryHiddenDataCategory, SupplyLotteryHiddenData>;
