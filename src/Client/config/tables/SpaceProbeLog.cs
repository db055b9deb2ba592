/*
 * Holds the texts, icons and button settings of one probe report per row, keyed by logId.
 */
namespace Orv.Config;

/// <summary>Report of the space probe at a certain distance.</summary>
public sealed class SpaceProbeLog : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// Not the key, so finding the reports for a distance means going through the rows; nothing
    /// here forbids two reports at the same distance.
    /// </summary>
    [Column(2)] public int distance { get; set; }
    [KeyColumn(3)] public int logId { get; set; }
    [Column(4)] public int type { get; set; }
    [Column(5)] public string? desc { get; set; }
    [Column(6)] public string? logTitle { get; set; }
    [Column(7)] public string? logInfo { get; set; }
    [Column(8)] public string? logAfterword { get; set; }
    [Column(9)] public string? logIcon { get; set; }
    /// <summary>
    /// Can be null, so check it before looping.
    /// </summary>
    [Column(10)] public int[]? detailGroup { get; set; }
    [Column(11)] public string? btnIcon { get; set; }
    [Column(12)] public string? btnText { get; set; }
    [Column(13)] public string? eventBtnPosGroup { get; set; }
}

[Config]
public sealed class SpaceProbeLogCategory : ConfigTable<SpaceProbeLogCategory, SpaceProbeLog>;
