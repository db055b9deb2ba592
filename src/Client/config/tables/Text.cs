namespace Orv.Config;

/// <summary>A text for players, by the number that code asks for.</summary>
public sealed class Text : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int textId { get; set; }

    /// <summary>The text, with {0}, {1} and so on where arguments go.</summary>
    [Column(3)] public string? content { get; set; }
}

[Config]
public sealed class TextCategory : ConfigTable<TextCategory, Text>;
