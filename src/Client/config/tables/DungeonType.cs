/*
 * Describes the dungeon types, one row per subtype. The key is dungeonSubType, and mainType is a
 * plain column, so several subtypes can belong to one main type.
 */
namespace Orv.Config;

/// <summary>Dungeon type: description, unlock condition and ticket.</summary>
public sealed class DungeonType : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int dungeonSubType { get; set; }
    [Column(3)] public int mainType { get; set; }
    [Column(4)] public string? name { get; set; }
    [Column(5)] public string? describe { get; set; }
    [Column(6)] public string? iconRN { get; set; }
    [Column(7)] public int resource { get; set; }
    [Column(8)] public string? info { get; set; }
    [Column(9)] public string? unlockCondition { get; set; }
    [Column(10)] public int ticketId { get; set; }
    /// <summary>
    /// An array, while ticketId is a single number, so the row names one ticket but can hold
    /// several cost values.
    /// </summary>
    [Column(11)] public int[]? ticketCostType { get; set; }
}

[Config]
public sealed class DungeonTypeCategory : ConfigTable<DungeonTypeCategory, DungeonType>;
