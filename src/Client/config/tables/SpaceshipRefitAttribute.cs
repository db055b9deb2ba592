/*
 * Keeps the refit attribute table, one row per refit level. The key is the pair of entryId and
 * level, so levels 1 and 2 of one entry are two rows with their own cost and effect.
 */
namespace Orv.Config;

/// <summary>Attribute changes for one level of a refit.</summary>
public sealed class SpaceshipRefitAttribute : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int entryId { get; set; }
    [KeyColumn(3)] public int level { get; set; }
    [Column(4)] public string? name { get; set; }
    [Column(5)] public string? icon { get; set; }
    [Column(6)] public string? desc { get; set; }
    [Column(7)] public int attributeTarget { get; set; }
    [Column(8)] public int targetFeatureTag { get; set; }
    /// <summary>
    /// Unparsed text that may be null, unlike cost, which is a plain number in this table.
    /// </summary>
    [Column(9)] public string? attributeEffect { get; set; }
    [Column(10)] public int cost { get; set; }
}

[Config]
public sealed class SpaceshipRefitAttributeCategory
    : MultiKeyTable<SpaceshipRefitAttributeCategory, SpaceshipRefitAttribute>;
