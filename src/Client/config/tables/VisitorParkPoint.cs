/*
 * Keeps the parking places, found by the parkPointId that a Visitor row carries.
 */
namespace Orv.Config;

/// <summary>Parking place for visitors: position, and maximum number per day.</summary>
public sealed class VisitorParkPoint : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int parkPointId { get; set; }
    /// <summary>
    /// Position is text and needs parsing, while rotation is already an int array; both may be
    /// null.
    /// </summary>
    [Column(3)] public string? position { get; set; }
    [Column(4)] public int[]? rotation { get; set; }
    [Column(5)] public int visitInterval { get; set; }
    [Column(6)] public int maxParkPerDay { get; set; }
    [Column(7)] public int maxCacheNum { get; set; }
}

[Config]
public sealed class VisitorParkPointCategory : ConfigTable<VisitorParkPointCategory, VisitorParkPoint>;
