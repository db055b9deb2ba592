namespace Orv.Config;

/// <summary>Combines the missions of a battle into its victory and defeat conditions.</summary>
public sealed class BattleTaskCombine : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int battleTaskCombineType { get; set; }
    [Column(3)] public int targetExecuteType { get; set; }
    [Column(4)] public int[]? targetList { get; set; }
    [Column(5)] public int[]? battleEndList { get; set; }
}

[Config]
public sealed class BattleTaskCombineCategory : ConfigTable<BattleTaskCombineCategory, BattleTaskCombine>;
