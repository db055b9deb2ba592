/*
 * Describes one mining area per row, keyed by oreAreaId, with Id as an ordinary column. The
 * classes only carry the numbers and compute no output from them.
 */
namespace Orv.Config;

/// <summary>Ore mining area: type of ore, productivity, and condition for mining.</summary>
public sealed class OreArea : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int oreAreaId { get; set; }
    [Column(3)] public int oreAreaType { get; set; }
    [Column(4)] public string? oreAreaName { get; set; }
    [Column(5)] public string? region { get; set; }
    [Column(6)] public int enrichment { get; set; }
    [Column(7)] public int[]? miningCondition { get; set; }
    [Column(8)] public int securityLevel { get; set; }
    /// <summary>
    /// A single value, whereas extraItem is an array that can hold several numbers or be null.
    /// </summary>
    [Column(9)] public int oreItem { get; set; }
    [Column(10)] public int productivity { get; set; }
    [Column(11)] public int basicCapacity { get; set; }
    [Column(12)] public int totalOutput { get; set; }
    [Column(13)] public int randomBoxId { get; set; }
    [Column(14)] public int[]? extraItem { get; set; }
}

[Config]
public sealed class OreAreaCategory : ConfigTable<OreAreaCategory, OreArea>;
