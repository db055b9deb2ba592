/*
 * Defines a currency and its table, with currencyId as the only key column.
 */
namespace Orv.Config;

/// <summary>
/// Currency with its texts, icon, rarity and stack limit.
/// </summary>
public sealed class Currency : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int currencyId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? desc { get; set; }
    [Column(5)] public string? note { get; set; }
    [Column(6)] public int rare { get; set; }
    [Column(7)] public string? iconRN { get; set; }
    [Column(8)] public int stackMaxNum { get; set; }
    /// <summary>
    /// Number of an attribute, not a quantity, so it can't be added to stackMaxNum directly.
    /// </summary>
    [Column(9)] public int stackMaxNumAttributeId { get; set; }
    [Column(10)] public int conversion { get; set; }
    [Column(11)] public int[]? dropInfoList { get; set; }
}

[Config]
public sealed class CurrencyCategory : ConfigTable<CurrencyCategory, Currency>;
