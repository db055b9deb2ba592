/*
 * Holds the steps of cutscenes, keyed by displayGroup and step, so that DisplayCategory can keep
 * several steps under one group. A step carries its media and its duration in the same row.
 */
namespace Orv.Config;

/// <summary>One step of a cutscene: video, picture or dialogue, and its duration.</summary>
public sealed class Display : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int displayGroup { get; set; }
    [KeyColumn(3)] public int step { get; set; }
    [Column(4)] public int type { get; set; }
    [Column(5)] public string? video { get; set; }
    [Column(6)] public string[]? cameraTarget { get; set; }
    [Column(7)] public string? picture { get; set; }
    [Column(8)] public string? name { get; set; }
    [Column(9)] public string? dialog { get; set; }
    [Column(10)] public int time { get; set; }
    /// <summary>
    /// Has the type and name of the first key part in Dialogue, which covers a whole dialogue and
    /// not a single line.
    /// </summary>
    [Column(11)] public int dialogueId { get; set; }
    [Column(12)] public string? sound { get; set; }
}

[Config]
public sealed class DisplayCategory : MultiKeyTable<DisplayCategory, Display>;
