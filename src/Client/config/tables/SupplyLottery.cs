/*
 * Keeps the settings of each supply lottery in one wide row, found by supplyLotteryId. The row
 * covers display, price, drop plans and free draws, and points to further data by id. The odds
 * that players see are in a separate table that uses the same supplyLotteryId.
 */
namespace Orv.Config;

/// <summary>Supply lottery: cost of a draw, drop plans and free draws.</summary>
public sealed class SupplyLottery : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int supplyLotteryId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public int type { get; set; }
    [Column(5)] public string? tabPic { get; set; }
    [Column(6)] public string? tabPicDark { get; set; }
    [Column(7)] public string? mainPic { get; set; }
    [Column(8)] public string? info { get; set; }
    [Column(9)] public int[]? showCaptain { get; set; }
    /// <summary>
    /// Price of a draw as numbers, whereas itemBuy is text. Either can be null.
    /// </summary>
    [Column(10)] public int[]? itemCost { get; set; }
    [Column(11)] public int maxTimes { get; set; }
    [Column(12)] public string? itemBuy { get; set; }
    [Column(13)] public int dropPlan { get; set; }
    [Column(14)] public int[]? initMGReward { get; set; }
    /// <summary>
    /// First of four MG1 columns that the MG2 columns repeat in the same order: drop plan, basic
    /// rate, add rate times, extra rate. MG1NeedTimes and MG2NeedTimes belong to the same two sets
    /// but come later in the row.
    /// </summary>
    [Column(15)] public int MG1DropPlan { get; set; }
    [Column(16)] public int MG1BasicRate { get; set; }
    [Column(17)] public int MG1AddRateTimes { get; set; }
    [Column(18)] public int MG1ExtraRate { get; set; }
    [Column(19)] public int MG2DropPlan { get; set; }
    [Column(20)] public int MG2BasicRate { get; set; }
    [Column(21)] public int MG2AddRateTimes { get; set; }
    [Column(22)] public int MG2ExtraRate { get; set; }
    [Column(23)] public int[]? bigReward { get; set; }
    [Column(24)] public int initMGNeedTimes { get; set; }
    [Column(25)] public int MG1NeedTimes { get; set; }
    [Column(26)] public int MG2NeedTimes { get; set; }
    [Column(27)] public int BRNeedTimes { get; set; }
    [Column(28)] public int firstFreeTime { get; set; }
    [Column(29)] public int freeTimeInterval { get; set; }
    [Column(30)] public int ADFreeTimes { get; set; }
    [Column(31)] public int ADTimeInterval { get; set; }
    [Column(32)] public int[]? tipPos { get; set; }
    [Column(33)] public int[]? tipsColor { get; set; }
    [Column(34)] public string? dropPlanDescribe { get; set; }
    [Column(35)] public int order { get; set; }
    [Column(36)] public string? decoderInterval { get; set; }
    /// <summary>
    /// Matches the key of SupplyLotteryHiddenData, which holds the reward for a certain number of
    /// draws.
    /// </summary>
    [Column(37)] public int hiddenDataId { get; set; }
}

[Config]
public sealed class SupplyLotteryCategory : ConfigTable<SupplyLotteryCategory, SupplyLottery>;
