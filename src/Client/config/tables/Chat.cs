/*
 * Defines a chat channel and its table, keyed by channelId.
 */
namespace Orv.Config;

/// <summary>Chat channel: unlock level, and limits for the length and frequency of messages.</summary>
public sealed class Chat : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int channelId { get; set; }
    [Column(3)] public string? channelName { get; set; }
    [Column(4)] public int unlockLevel { get; set; }
    [Column(5)] public int maxDisplay { get; set; }
    [Column(6)] public int coolTime { get; set; }
    [Column(7)] public int wordNum { get; set; }
    [Column(8)] public int maxNum { get; set; }
    /// <summary>
    /// An array that can be null, so test it before reading a cost from it.
    /// </summary>
    [Column(9)] public int[]? extraCost { get; set; }
    [Column(10)] public string? notice { get; set; }
    /// <summary>
    /// A plain column here, unlike the order in CampPlan, so it doesn't identify a channel.
    /// </summary>
    [Column(11)] public int order { get; set; }
}

[Config]
public sealed class ChatCategory : ConfigTable<ChatCategory, Chat>;
