/*
 * Stores a defence system as several rows, one for each level; Spaceship supplies the
 * defensePlanId and the level selects the row.
 */
namespace Orv.Config;

/// <summary>One level of a ship's defence system.</summary>
public sealed class SpaceshipDefensePlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int defensePlanId { get; set; }
    [Column(3)] public string? defenseName { get; set; }
    /// <summary>
    /// Second half of the key. Plan 3 at level 1 and plan 3 at level 2 are separate rows, so a new
    /// level means a new row.
    /// </summary>
    [KeyColumn(4)] public int defensePlanLevel { get; set; }
    [Column(5)] public string? iconRN { get; set; }
    [Column(6)] public string? describe { get; set; }
    /// <summary>
    /// Compared with the ship's level, not with defensePlanLevel; unlockSpaceshipStage is a second,
    /// separate condition.
    /// </summary>
    [Column(7)] public int unlockSpaceshipLevel { get; set; }
    [Column(8)] public int unlockSpaceshipStage { get; set; }
    [Column(9)] public string? attributeEffect { get; set; }
    [Column(10)] public string? triggerSetting { get; set; }
    [Column(11)] public string? conditionSetting { get; set; }
    [Column(12)] public int defenseEffect { get; set; }
    [Column(13)] public int[]? defenseBuff { get; set; }
    [Column(14)] public int shieldShape { get; set; }
    [Column(15)] public int defenseTime { get; set; }

    /// <summary>Id of an additional trait for the ship; 0 for none.</summary>
    [Column(16)] public int extraCharacterId { get; set; }

    [Column(17)] public int[]? showEffect { get; set; }
}

[Config]
public sealed class SpaceshipDefensePlanCategory : MultiKeyTable<SpaceshipDefensePlanCategory, SpaceshipDefensePlan>;
