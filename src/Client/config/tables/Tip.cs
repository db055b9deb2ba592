/*
 * Keeps the pages of hints. A hint with three pages takes three rows that share a tipId and differ
 * in tipFolio, so a lookup needs both.
 */
namespace Orv.Config;

/// <summary>Page of a hint: title, text and image.</summary>
public sealed class Tip : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [Column(2)] public int tipclass { get; set; }
    [KeyColumn(3)] public int tipId { get; set; }
    [Column(4)] public int type { get; set; }
    /// <summary>
    /// Second half of the key, although the column type stands between it and tipId.
    /// </summary>
    [KeyColumn(5)] public int tipFolio { get; set; }
    [Column(6)] public string? tipTitle { get; set; }
    [Column(7)] public string? tipInfo { get; set; }
    [Column(8)] public string? tipIconRN { get; set; }
    [Column(9)] public int time { get; set; }
    [Column(10)] public string? successReward { get; set; }
    [Column(11)] public int getpanel { get; set; }
}

[Config]
public sealed class TipCategory : MultiKeyTable<TipCategory, Tip>;
