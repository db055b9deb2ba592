/*
 * Keeps the visitors of the base, found by visitorId, the same id that a VisitorQueue row names
 * when it lets a visitor arrive. The parking place is a separate row in VisitorParkPoint.
 */
namespace Orv.Config;

/// <summary>Visitor of the player's base: its ship, parking place, and behaviour when it leaves.</summary>
public sealed class Visitor : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int visitorId { get; set; }
    [Column(3)] public int startUnitId { get; set; }
    [Column(4)] public int completeUnitId { get; set; }
    /// <summary>
    /// Several units are possible on leaving, whereas start and completion have one each.
    /// </summary>
    [Column(5)] public int[]? leaveUnitIds { get; set; }
    /// <summary>
    /// Matches the key of VisitorParkPoint.
    /// </summary>
    [Column(6)] public int parkPointId { get; set; }
    [Column(7)] public int priority { get; set; }
    [Column(8)] public string? icon { get; set; }
    [Column(9)] public string[]? shipPrefab { get; set; }
    [Column(10)] public int[]? shipScale { get; set; }
    [Column(11)] public string? shipOffset { get; set; }
    [Column(12)] public int showType { get; set; }
    [Column(13)] public int leaveType { get; set; }
}

[Config]
public sealed class VisitorCategory : ConfigTable<VisitorCategory, Visitor>;
