/*
 * Stores a trait as several rows, one for each level, so reading a trait takes both its
 * characterId and a level.
 */
namespace Orv.Config;

/// <summary>One level of a ship trait.</summary>
public sealed class SpaceshipCharacterPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// The ids in characterPlanId of Spaceship and extraCharacterId of SpaceshipDefensePlan refer
    /// to this column, despite the different names.
    /// </summary>
    [KeyColumn(2)] public int characterId { get; set; }
    [Column(3)] public string? characterName { get; set; }
    /// <summary>
    /// Second half of the key: levels 1 and 2 of trait 5 are two rows that share characterId 5.
    /// </summary>
    [KeyColumn(4)] public int level { get; set; }
    [Column(5)] public string? characterInfo { get; set; }
    [Column(6)] public string? iconRN { get; set; }
    [Column(7)] public int stageCondition { get; set; }
    [Column(8)] public string? cost { get; set; }
    [Column(9)] public int attributeTarget { get; set; }
    [Column(10)] public int targetFeatureTag { get; set; }
    [Column(11)] public string? attributeEffect { get; set; }
    [Column(12)] public string? triggerSetting { get; set; }
    [Column(13)] public string? conditionSetting { get; set; }
    [Column(14)] public string? effectTarget { get; set; }
    [Column(15)] public string? combatEffect { get; set; }
    [Column(16)] public string? showEffectSetting { get; set; }
    [Column(17)] public string? otherAttr { get; set; }
}

/// <summary>
/// The base differs from that of tables with a single key because the row has two key columns.
/// </summary>
[Config]
public sealed class SpaceshipCharacterPlanCategory
    : MultiKeyTable<SpaceshipCharacterPlanCategory, SpaceshipCharacterPlan>;
