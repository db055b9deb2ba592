/*
 * Describes one purchasable item per row, keyed by goodsId; the Id column is not the key.
 */
namespace Orv.Config;

/// <summary>Goods sold for real money: price and contents.</summary>
public sealed class Pay : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int goodsId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? word { get; set; }
    [Column(5)] public string? icon { get; set; }
    [Column(6)] public int type { get; set; }
    /// <summary>
    /// The four reward texts are separate columns, and each can be null independently of the
    /// others.
    /// </summary>
    [Column(7)] public string? reward { get; set; }
    [Column(8)] public string? extraReward { get; set; }
    [Column(9)] public string? rewardFirstTime { get; set; }
    [Column(10)] public string? materialsReward { get; set; }
    [Column(11)] public int forbiden { get; set; }
    [Column(12)] public int price { get; set; }
    [Column(13)] public int priceOriginal { get; set; }
    /// <summary>
    /// Display text stored apart from the numeric price. Neither is derived from the other here, so
    /// change both together.
    /// </summary>
    [Column(14)] public string? priceShow { get; set; }
    [Column(15)] public int[]? channels { get; set; }
    [Column(16)] public int[]? platform { get; set; }
    [Column(17)] public string? productId { get; set; }
}

[Config]
public sealed class PayCategory : ConfigTable<PayCategory, Pay>;
