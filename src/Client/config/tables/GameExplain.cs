namespace Orv.Config;

/// <summary>Help text with a title. Panels refer to it by <see cref="UIManage.explainId"/>.</summary>
public sealed class GameExplain : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int explainId { get; set; }
    [Column(3)] public string? title { get; set; }
    [Column(4)] public string? desc { get; set; }
}

[Config]
public sealed class GameExplainCategory : ConfigTable<GameExplainCategory, GameExplain>;
