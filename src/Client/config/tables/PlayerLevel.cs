namespace Orv.Config;

/// <summary>The experience that a player's level costs.</summary>
public sealed class PlayerLevel : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int level { get; set; }
    [Column(3)] public int levelUpExp { get; set; }
}

[Config]
public sealed class PlayerLevelCategory : ConfigTable<PlayerLevelCategory, PlayerLevel>;
