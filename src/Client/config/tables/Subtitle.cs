namespace Orv.Config;

/// <summary>Subtitle of a video. Each group belongs to one video; the order starts at 1.</summary>
public sealed class Subtitle : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int subtitleGroup { get; set; }
    [KeyColumn(3)] public int order { get; set; }

    /// <summary>1 = shows the text. All other values are a pause without text.</summary>
    [Column(4)] public int type { get; set; }

    /// <summary>Duration in milliseconds of the text or pause.</summary>
    [Column(5)] public int actionTime { get; set; }

    [Column(6)] public string? subtitleInfo { get; set; }
    [Column(7)] public int[]? location { get; set; }
}

[Config]
public sealed class SubtitleCategory : MultiKeyTable<SubtitleCategory, Subtitle>;
