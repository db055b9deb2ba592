namespace Orv.Config;

/// <summary>Image of a comic. Images with the same group id belong to one comic.</summary>
public sealed class Comic : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int comicGroupId { get; set; }
    [KeyColumn(3)] public int comicId { get; set; }
    [Column(4)] public int order { get; set; }
    [Column(5)] public string? comic { get; set; }
}

[Config]
public sealed class ComicCategory : MultiKeyTable<ComicCategory, Comic>;
