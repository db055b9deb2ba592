namespace Orv.Config;

/// <summary>Localised text of a UI label. Panel templates refer to it by id.</summary>
public sealed class UIComText : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int textId { get; set; }
    [Column(3)] public string? content { get; set; }
}

[Config]
public sealed class UIComTextCategory : ConfigTable<UIComTextCategory, UIComText>;
