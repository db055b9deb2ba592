namespace Orv.Config;

/// <summary>A reward for a legion's points.</summary>
public sealed class LegionWelfareBox : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int pointCondition { get; set; }
    [Column(3)] public string? reward { get; set; }
}

[Config]
public sealed class LegionWelfareBoxCategory : ConfigTable<LegionWelfareBoxCategory, LegionWelfareBox>;
