/*
 * Describes one shop per row, keyed by shopId; the goods are rows of ShopItem that carry the same
 * shopId.
 */
namespace Orv.Config;

/// <summary>
/// Settings of a shop: accepted currencies, number of goods, and manual and automatic refresh.
/// </summary>
public sealed class Shop : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int shopId { get; set; }
    [Column(3)] public string? shopName { get; set; }
    [Column(4)] public int shopType { get; set; }
    [Column(5)] public int tabOrder { get; set; }
    [Column(6)] public int[]? currency { get; set; }
    [Column(7)] public int maxItemNum { get; set; }
    [Column(8)] public int canManualRefresh { get; set; }
    [Column(9)] public int maxRefreshNum { get; set; }
    [Column(10)] public string? refreshCost { get; set; }
    /// <summary>
    /// Days and time are separate columns, and either can be null.
    /// </summary>
    [Column(11)] public int[]? automaticRefreshDay { get; set; }
    [Column(12)] public string? automaticRefreshTime { get; set; }
}

[Config]
public sealed class ShopCategory : ConfigTable<ShopCategory, Shop>;
