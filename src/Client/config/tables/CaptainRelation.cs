/*
 * Defines a captain group and its table, keyed by relationGroupId, with the whole group in one
 * row.
 */
namespace Orv.Config;

/// <summary>Group of captains that give a bonus together.</summary>
public sealed class CaptainRelation : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int relationGroupId { get; set; }
    [Column(3)] public string? relationName { get; set; }
    /// <summary>
    /// Holds all members in one array, which can be null.
    /// </summary>
    [Column(4)] public int[]? relationList { get; set; }
    [Column(5)] public string? totalRankReward { get; set; }
}

[Config]
public sealed class CaptainRelationCategory : ConfigTable<CaptainRelationCategory, CaptainRelation>;
