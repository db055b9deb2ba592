/*
 * Holds the timed appearances of battlefield objects. Battle.battleElement lists values of
 * elementPlanId, and because order is also part of the key, one plan can have several rows. A row
 * names its object by elementId, the key of BattleElement.
 */
namespace Orv.Config;

/// <summary>Time and position at which a battlefield object appears.</summary>
public sealed class BattleElementPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int elementPlanId { get; set; }
    [KeyColumn(3)] public int order { get; set; }
    [Column(4)] public int generateTime { get; set; }
    [Column(5)] public int probability { get; set; }
    [Column(6)] public int elementId { get; set; }
    [Column(7)] public int[]? position { get; set; }
    [Column(8)] public int addPositionDeviation { get; set; }
    [Column(9)] public int[]? direction { get; set; }
    [Column(10)] public int addDirectionDeviation { get; set; }
    [Column(11)] public int moveSpeed { get; set; }
}

[Config]
public sealed class BattleElementPlanCategory : MultiKeyTable<BattleElementPlanCategory, BattleElementPlan>;
