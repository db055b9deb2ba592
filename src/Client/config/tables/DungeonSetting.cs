/*
 * Describes the dungeons that players can open, one row per dungeonId. A row refers to other
 * tables by number only: dungeonSubType has the name of the key of DungeonType, and templateIdList
 * holds ids of the kind that keys DungeonTemplate.
 */
namespace Orv.Config;

/// <summary>Dungeon that players can open: cost, duration and maximum number of fleets.</summary>
public sealed class DungeonSetting : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int dungeonId { get; set; }
    /// <summary>
    /// Not a key here, so several dungeons can share one subtype, for example at different values
    /// of dungeonDifficulty.
    /// </summary>
    [Column(3)] public int dungeonSubType { get; set; }
    [Column(4)] public int dungeonDifficulty { get; set; }
    [Column(5)] public string? info { get; set; }
    [Column(6)] public string? desc { get; set; }
    [Column(7)] public string? unlockCondition { get; set; }
    [Column(8)] public string? createCost { get; set; }
    [Column(9)] public int maxFleetNum { get; set; }
    [Column(10)] public int time { get; set; }
    [Column(11)] public int[]? resourcesPreview { get; set; }
    [Column(12)] public int mapGenerateType { get; set; }
    /// <summary>
    /// A list, so one dungeon can name more than one map. It can also be null.
    /// </summary>
    [Column(13)] public int[]? templateIdList { get; set; }
    [Column(14)] public int canAttackOtherTeam { get; set; }
    [Column(15)] public int isMatch { get; set; }
    [Column(16)] public int[]? dungeonTask { get; set; }
    [Column(17)] public string? dungeonTaskReward { get; set; }
}

[Config]
public sealed class DungeonSettingCategory : ConfigTable<DungeonSettingCategory, DungeonSetting>;
