/*
 * Defines one ship of an enemy plan and the table of such rows. A plan spans several rows, so
 * enemyPlanId, groupId and spaceshipOrder identify a row together.
 */
namespace Orv.Config;

/// <summary>Ship in an enemy plan: position, probability, and condition for entering the battle.</summary>
public sealed class BattleEnemy : ProtoObject, IConfig
{
    /// <summary>
    /// Plain column outside the key, so it can't stand in for the three key values below.
    /// </summary>
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int enemyPlanId { get; set; }
    [KeyColumn(3)] public int groupId { get; set; }
    [KeyColumn(4)] public int spaceshipOrder { get; set; }
    [Column(5)] public int spaceshipId { get; set; }
    /// <summary>
    /// Nullable like the direction, so test both arrays before indexing them.
    /// </summary>
    [Column(6)] public int[]? spaceshipPosition { get; set; }
    [Column(7)] public int[]? spaceshipDirection { get; set; }
    [Column(8)] public int isNeutral { get; set; }
    [Column(9)] public int probability { get; set; }
    [Column(10)] public int groupMaxNum { get; set; }
    [Column(11)] public string? spAIRN { get; set; }
    [Column(12)] public int enterConditionType { get; set; }
    [Column(13)] public string? enterConditionDetail { get; set; }
}

[Config]
public sealed class BattleEnemyCategory : MultiKeyTable<BattleEnemyCategory, BattleEnemy>;
