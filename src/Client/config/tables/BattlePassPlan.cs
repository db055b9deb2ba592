/*
 * Defines the rewards of a battle pass level by level, with battlePassId and level as the joint
 * key.
 */
namespace Orv.Config;

/// <summary>Rewards for one level of a battle pass.</summary>
public sealed class BattlePassPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int battlePassId { get; set; }
    /// <summary>
    /// Not a key column, although its name suggests one.
    /// </summary>
    [Column(3)] public int keyId { get; set; }
    [KeyColumn(4)] public int level { get; set; }
    [Column(5)] public string? reward1 { get; set; }
    [Column(6)] public string? reward2 { get; set; }
}

[Config]
public sealed class BattlePassPlanCategory : MultiKeyTable<BattlePassPlanCategory, BattlePassPlan>;
