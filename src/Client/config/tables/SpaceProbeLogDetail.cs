/*
 * Describes one action per row, keyed by logDetailId, with its start condition and the text for
 * when that is not met.
 */
namespace Orv.Config;

/// <summary>Action available for a report of the space probe.</summary>
public sealed class SpaceProbeLogDetail : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int logDetailId { get; set; }
    [Column(3)] public string? startCondition { get; set; }
    [Column(4)] public string? unmetPrompt { get; set; }
    [Column(5)] public string? markIcon { get; set; }
    /// <summary>
    /// Three separate unit numbers, each 0 when unset, so the reader has to choose between them.
    /// </summary>
    [Column(6)] public int unitId { get; set; }
    [Column(7)] public int endUnitId { get; set; }
    [Column(8)] public int unmetUnitId { get; set; }
}

[Config]
public sealed class SpaceProbeLogDetailCategory : ConfigTable<SpaceProbeLogDetailCategory, SpaceProbeLogDetail>;
