/*
 * Keeps the attributes that a subsystem can have, keyed by entryId alone. The refit attribute
 * table also has an entryId, but pairs it with a level, so the two kinds of lookup differ.
 */
namespace Orv.Config;

/// <summary>Possible attribute of a ship subsystem, with its range of values.</summary>
public sealed class SpaceshipSubsystemAtrribute : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int entryId { get; set; }
    [Column(3)] public string? subsystemKind { get; set; }
    [Column(4)] public int targetFeatureTag { get; set; }
    /// <summary>
    /// An array, so one row can name several attributes; null is possible.
    /// </summary>
    [Column(5)] public int[]? attributeId { get; set; }
    [Column(6)] public string? attributeName { get; set; }
    [Column(7)] public string? model { get; set; }
    /// <summary>
    /// Lower end of the value range, with maxAbsValue as the upper end.
    /// </summary>
    [Column(8)] public int minAbsValue { get; set; }
    [Column(9)] public int maxAbsValue { get; set; }
    [Column(10)] public string? otherAttr { get; set; }
}

[Config]
public sealed class SpaceshipSubsystemAtrributeCategory
    : ConfigTable<SpaceshipSubsystemAtrributeCategory, SpaceshipSubsystemAtrribute>;
