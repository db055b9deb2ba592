namespace Orv.Config;

/// <summary>Experience needed for a captain level, and the attributes it gives.</summary>
public sealed class CaptainLevelTemplate : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int templateId { get; set; }
    [KeyColumn(3)] public int level { get; set; }
    [Column(4)] public int exp { get; set; }
    [Column(5)] public int attributePerc { get; set; }
}

[Config]
public sealed class CaptainLevelTemplateCategory : MultiKeyTable<CaptainLevelTemplateCategory, CaptainLevelTemplate>;
