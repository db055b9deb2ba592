/*
 * Defines a battle pass season and its table, in which round is the only key column.
 */
namespace Orv.Config;

/// <summary>Season of the battle pass: duration in days, rewards template and preview.</summary>
public sealed class BattlePass : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int round { get; set; }
    /// <summary>
    /// An array rather than one number, and it can be null, so test it before reading an element.
    /// </summary>
    [Column(3)] public int[]? day { get; set; }
    [Column(4)] public int payId { get; set; }
    [Column(5)] public int battlePassTemplate { get; set; }
    [Column(6)] public int score { get; set; }
    [Column(7)] public int rewardStageInterval { get; set; }
    [Column(8)] public string? rewardPreview { get; set; }
    [Column(9)] public int rewardIcon { get; set; }
}

[Config]
public sealed class BattlePassCategory : ConfigTable<BattlePassCategory, BattlePass>;
