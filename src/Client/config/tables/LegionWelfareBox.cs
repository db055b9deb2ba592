namespace Orv.Config;

/// <summary>Reward box that opens at a number of legion points.</summary>
public sealed class LegionWelfareBox : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int pointCondition { get; set; }
    [Column(3)] public string? reward { get; set; }
}

[Config]
public sealed class LegionWelfareBoxCategory : ConfigTable<LegionWelfareBoxCategory, LegionWelfareBox>;
