/*
 * Describes dungeon maps, one row per templateId, with DungeonTemplateCategory as their table.
 * Simple sizes are int columns, while the placement of entrances, resources, enemies and scenery
 * is kept as text in single columns.
 */
namespace Orv.Config;

/// <summary>Map of a dungeon: size, entrances, resources and enemies.</summary>
public sealed class DungeonTemplate : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int templateId { get; set; }
    [Column(3)] public string? note { get; set; }
    [Column(4)] public string? mapIcon { get; set; }
    [Column(5)] public int[]? battleMapRI { get; set; }
    /// <summary>
    /// An array of names, unlike the single mapIcon. Both the array and its elements come from
    /// data, so don't assume a fixed length.
    /// </summary>
    [Column(6)] public string[]? sceneRNs { get; set; }
    [Column(7)] public int length { get; set; }
    [Column(8)] public int width { get; set; }
    /// <summary>
    /// Text despite the name: this column and the other lists below arrive as one string and have
    /// to be parsed before their entries can be used.
    /// </summary>
    [Column(9)] public string? entranceList { get; set; }
    [Column(10)] public string? resourcesList { get; set; }
    [Column(11)] public string? enemyList { get; set; }
    [Column(12)] public string? npcFleetArea { get; set; }
    [Column(13)] public string? mineArea { get; set; }

    /// <summary>JSON: one array per object with its id, x and z.</summary>
    [Column(14)] public string? sceneElementList { get; set; }

    [Column(15)] public string? circleMapParam { get; set; }
    [Column(16)] public int circleBorderLine { get; set; }
    [Column(17)] public string? circleLine { get; set; }
}

[Config]
public sealed class DungeonTemplateCategory : ConfigTable<DungeonTemplateCategory, DungeonTemplate>;
