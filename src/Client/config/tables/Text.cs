namespace Orv.Config;

/// <summary>Localised text, by the id used in code.</summary>
public sealed class Text : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int textId { get; set; }

    /// <summary>The text, with the placeholders {0}, {1} and so on.</summary>
    [Column(3)] public string? content { get; set; }
}

[Config]
public sealed class TextCategory : ConfigTable<TextCategory, Text>;
