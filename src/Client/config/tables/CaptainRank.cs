/*
 * Defines the cost of a rank, keyed by rank and rarity, so the same rank can cost different
 * amounts.
 */
namespace Orv.Config;

/// <summary>Cost of a captain's next rank.</summary>
public sealed class CaptainRank : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int captainRank { get; set; }
    [KeyColumn(3)] public int rare { get; set; }
    [Column(4)] public int fragmentNum { get; set; }
    /// <summary>
    /// Nullable text kept apart from the numeric fragmentNum.
    /// </summary>
    [Column(5)] public string? extraItem { get; set; }
    [Column(6)] public int attributePerc { get; set; }
}

[Config]
public sealed class CaptainRankCategory : MultiKeyTable<CaptainRankCategory, CaptainRank>;
