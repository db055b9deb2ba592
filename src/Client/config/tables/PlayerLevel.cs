/*
 * Gives levelUpExp for each level, keyed by level; Id is an ordinary column and need not equal it.
 */
namespace Orv.Config;

/// <summary>Experience needed for a player level.</summary>
public sealed class PlayerLevel : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int level { get; set; }
    [Column(3)] public int levelUpExp { get; set; }
}

[Config]
public sealed class PlayerLevelCategory : ConfigTable<PlayerLevelCategory, PlayerLevel>;
