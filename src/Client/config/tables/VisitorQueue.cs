/*
 * Keeps the arrival rules, found by their own Id. Neither groupId nor visitorId is a key, so
 * several rules can name the same visitor.
 */
namespace Orv.Config;

/// <summary>Rule for the arrival of a visitor: condition, time and probability.</summary>
public sealed class VisitorQueue : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int groupId { get; set; }
    [Column(3)] public string? condition { get; set; }
    [Column(4)] public int timingType { get; set; }
    /// <summary>
    /// Text that belongs to timingType, so read the two together.
    /// </summary>
    [Column(5)] public string? timingParam { get; set; }
    [Column(6)] public int probability { get; set; }
    [Column(7)] public int[]? probabilityIncrement { get; set; }
    [Column(8)] public int visitorId { get; set; }
}

[Config]
public sealed class VisitorQueueCategory : ConfigTable<VisitorQueueCategory, VisitorQueue>;
