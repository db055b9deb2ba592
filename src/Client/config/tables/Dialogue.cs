/*
 * Holds the lines of dialogues, which DialogueCategory finds by two keys together: the dialogue
 * and the node within it. Rows of one dialogue therefore share dialogueId and differ in
 * dialogueNode.
 */
namespace Orv.Config;

/// <summary>One line of a dialogue: speaker, text and possible answers.</summary>
public sealed class Dialogue : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// First part of the key and not unique by itself: nodes 1 and 2 of dialogue 100 are two rows,
    /// (100, 1) and (100, 2).
    /// </summary>
    [KeyColumn(2)] public int dialogueId { get; set; }
    [Column(3)] public string? mark { get; set; }
    [KeyColumn(4)] public int dialogueNode { get; set; }
    [Column(5)] public string? dialogueNote { get; set; }
    [Column(6)] public int nodeType { get; set; }
    [Column(7)] public int showType { get; set; }
    [Column(8)] public string? picture { get; set; }
    [Column(9)] public int emoji { get; set; }
    [Column(10)] public int direction { get; set; }
    [Column(11)] public string? name { get; set; }
    [Column(12)] public string[]? dialogueText { get; set; }
    [Column(13)] public string[]? options { get; set; }
    /// <summary>
    /// An array like options, so that a line with several answers can lead to several event stages.
    /// Either array can be null.
    /// </summary>
    [Column(14)] public int[]? nextEventUnitId { get; set; }
    [Column(15)] public int possibleBattleId { get; set; }
    [Column(16)] public string? showEffect { get; set; }
    [Column(17)] public string? talkEffect { get; set; }
    [Column(18)] public int focus { get; set; }
    [Column(19)] public int speedTime { get; set; }
    [Column(20)] public int interval { get; set; }
    [Column(21)] public int leaveType { get; set; }
    [Column(22)] public int skip { get; set; }
}

[Config]
public sealed class DialogueCategory : MultiKeyTable<DialogueCategory, Dialogue>;
