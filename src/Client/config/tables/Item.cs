/*
 * Describes one item per row and declares the category that ties these rows to ConfigTable; the
 * key is itemId, while Id is an ordinary column.
 */
namespace Orv.Config;

/// <summary>Item: type, storage and effect.</summary>
public sealed class Item : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int itemId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? desc { get; set; }
    [Column(5)] public string? itemNote { get; set; }
    [Column(6)] public int mainType { get; set; }
    [Column(7)] public int subType { get; set; }
    [Column(8)] public int warehouse { get; set; }
    [Column(9)] public int rare { get; set; }
    [Column(10)] public string? iconRN { get; set; }
    [Column(11)] public int stackMaxNum { get; set; }
    [Column(12)] public int useType { get; set; }
    /// <summary>
    /// Held as an int, not a bool, so callers have to compare it with a number.
    /// </summary>
    [Column(13)] public int canBatch { get; set; }
    [Column(14)] public int effectType { get; set; }
    /// <summary>
    /// A string, unlike the int effectType before it, so code that needs numbers from it must parse
    /// it and allow for null.
    /// </summary>
    [Column(15)] public string? effectData { get; set; }
    [Column(16)] public int[]? dropInfoList { get; set; }
    [Column(17)] public int[]? uiLink { get; set; }
    [Column(18)] public int recoveryPlan { get; set; }
    [Column(19)] public string? recycleCond { get; set; }
    [Column(20)] public string? recycleItem { get; set; }
    [Column(21)] public int conversion { get; set; }
    [Column(22)] public int volume { get; set; }
    [Column(23)] public int loadTime { get; set; }
    [Column(24)] public int gveScore { get; set; }
}

/// <summary>
/// The class passes itself as the first type argument and its row type as the second; a copied
/// category must change both.
/// </summary>
[Config]
public sealed class ItemCategory : ConfigTable<ItemCategory, Item>;
