/*
 * Declares a row for one article of the shop, keyed by goodsId, and its category class.
 */
namespace Orv.Config;

/// <summary>Goods in the legion shop: price, effect and purchase limits.</summary>
public sealed class LegionShop : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int goodsId { get; set; }
    [Column(3)] public string? goodsName { get; set; }
    [Column(4)] public string? info { get; set; }
    [Column(5)] public string? icon { get; set; }
    [Column(6)] public int price { get; set; }
    [Column(7)] public int effectType { get; set; }
    /// <summary>
    /// An int array that can be null, whereas effectValue in LegionBuff is a string, so code for
    /// one does not fit the other.
    /// </summary>
    [Column(8)] public int[]? effectValue { get; set; }
    [Column(9)] public int dailyLimit { get; set; }
    [Column(10)] public int weekLimit { get; set; }
    [Column(11)] public int allLimit { get; set; }
    [Column(12)] public int levelLimit { get; set; }
}

[Config]
public sealed class LegionShopCategory : ConfigTable<LegionShopCategory, LegionShop>;
