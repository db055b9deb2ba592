namespace Orv.Config;

/// <summary>Possible battle of the Multiverse mode: condition, weight in the random choice, and reward.</summary>
public sealed class MultiverseBattle : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int battleId { get; set; }
    [Column(3)] public int rewardLevel { get; set; }
    [Column(4)] public string? pic { get; set; }
    [Column(5)] public string? createPrecondition { get; set; }
    [Column(6)] public int weight { get; set; }
    [Column(7)] public int[]? reward { get; set; }
}

[Config]
public sealed class MultiverseBattleCategory : ConfigTable<MultiverseBattleCategory, MultiverseBattle>;
