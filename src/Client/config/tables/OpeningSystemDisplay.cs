/*
 * Holds the look, order and visibility settings of one entrance per row, keyed by entranceId
 * rather than Id.
 */
namespace Orv.Config;

/// <summary>Button that opens a feature of the game.</summary>
public sealed class OpeningSystemDisplay : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int entranceId { get; set; }
    [Column(3)] public int entrance { get; set; }
    [Column(4)] public int positionOrder { get; set; }
    [Column(5)] public string? icon { get; set; }
    [Column(6)] public string? name { get; set; }
    [Column(7)] public string? nodeName { get; set; }
    [Column(8)] public string? nodeRedDot { get; set; }
    /// <summary>
    /// OpeningSystem has a uiId of its own; nothing in these classes keeps the two in step, so
    /// check both when changing one.
    /// </summary>
    [Column(9)] public int uiId { get; set; }
    [Column(10)] public int closedHideType { get; set; }
    [Column(11)] public int openShowType { get; set; }
}

[Config]
public sealed class OpeningSystemDisplayCategory : ConfigTable<OpeningSystemDisplayCategory, OpeningSystemDisplay>;
