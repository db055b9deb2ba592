/*
 * Describes one offer per row, keyed by uniqueId. Neither shopId nor goodsId is the key, so
 * listing the offers of a shop means filtering rows.
 */
namespace Orv.Config;

/// <summary>Goods in the Reprisal shop: price, and condition for the sale.</summary>
public sealed class ReprisalShop : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int uniqueId { get; set; }
    [Column(3)] public int shopId { get; set; }
    [Column(4)] public int goodsType { get; set; }
    [Column(5)] public int goodsId { get; set; }
    /// <summary>
    /// Has the name of the key of ReprisalBuff; it is 0 when unset.
    /// </summary>
    [Column(6)] public int reprisalBuffId { get; set; }
    [Column(7)] public string? sellCondition { get; set; }
    [Column(8)] public int alwaysSell { get; set; }
    [Column(9)] public int weight { get; set; }
    [Column(10)] public int onlyHostCanBuy { get; set; }
    [Column(11)] public int[]? price { get; set; }
}

[Config]
public sealed class ReprisalShopCategory : ConfigTable<ReprisalShopCategory, ReprisalShop>;
