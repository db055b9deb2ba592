namespace Orv.Config;

/// <summary>Random battles for a region and a range of player levels.</summary>
public sealed class BattleRandomList : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int indexId { get; set; }
    [KeyColumn(3)] public int region { get; set; }
    [KeyColumn(4)] public int minLevel { get; set; }
    [Column(5)] public int maxLevel { get; set; }
    [Column(6)] public int[]? battleIdList { get; set; }
}

[Config]
public sealed class BattleRandomListCategory : MultiKeyTable<BattleRandomListCategory, BattleRandomList>;
