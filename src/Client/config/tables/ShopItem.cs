/*
 * Describes one offer per row, keyed by uniqueId. The shopId column points to Shop but is not the
 * key, so a shop's goods are found by filtering rows.
 */
namespace Orv.Config;

/// <summary>Goods in a shop: price, condition and purchase limits.</summary>
public sealed class ShopItem : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int uniqueId { get; set; }
    [Column(3)] public int shopId { get; set; }
    /// <summary>
    /// Differs from the class name only in case. C# does not let a member have exactly the name of
    /// its type.
    /// </summary>
    [Column(4)] public int[]? shopItem { get; set; }
    [Column(5)] public string? itemInfo { get; set; }
    /// <summary>
    /// Separate from buyCondition: one text governs the sale and the other the purchase, and both
    /// can be null.
    /// </summary>
    [Column(6)] public string? sellCondition { get; set; }
    [Column(7)] public int alwaysSell { get; set; }
    [Column(8)] public int weight { get; set; }
    [Column(9)] public string? buyCondition { get; set; }
    [Column(10)] public string? conditionTips { get; set; }
    [Column(11)] public int[]? originalPrice { get; set; }
    [Column(12)] public int discount { get; set; }
    [Column(13)] public int limitedRule { get; set; }
    [Column(14)] public int playerLimitedNum { get; set; }
    [Column(15)] public int groupLimitedNum { get; set; }
    [Column(16)] public int replenishType { get; set; }
    [Column(17)] public int recommendationTag { get; set; }
}

[Config]
public sealed class ShopItemCategory : ConfigTable<ShopItemCategory, ShopItem>;
