/*
 * Describes the bundles on sale, one row per giftBagId. The row joins what a buyer gets, what it
 * costs, how often it can be bought and where it is displayed.
 */
namespace Orv.Config;

/// <summary>Bundle of goods that players can buy: contents, price and purchase limit.</summary>
public sealed class GiftBag : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int giftBagId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? remark { get; set; }
    /// <summary>
    /// A separate number from giftBagId, which is the key. GiftBagCategory can't be searched by
    /// goodsId directly.
    /// </summary>
    [Column(5)] public int goodsId { get; set; }
    /// <summary>
    /// Price as text for display. The numbers are in price, so a change of price has to keep both
    /// columns in step.
    /// </summary>
    [Column(6)] public string? priceShow { get; set; }
    [Column(7)] public int[]? price { get; set; }
    [Column(8)] public string? icon { get; set; }
    [Column(9)] public string? reward { get; set; }
    [Column(10)] public int[]? isShow { get; set; }
    [Column(11)] public int page { get; set; }
    [Column(12)] public int purchaseType { get; set; }
    [Column(13)] public int restrictionNum { get; set; }
    [Column(14)] public int order { get; set; }
    [Column(15)] public int isFirstRecharge { get; set; }
    [Column(16)] public string? discount { get; set; }
    [Column(17)] public string? billboard { get; set; }
    [Column(18)] public int billboardOrder { get; set; }
    [Column(19)] public int[]? timeLimit { get; set; }
}

[Config]
public sealed class GiftBagCategory : ConfigTable<GiftBagCategory, GiftBag>;
