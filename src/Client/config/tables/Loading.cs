namespace Orv.Config;

/// <summary>A look of the loading screen.</summary>
public sealed class Loading : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int loadingId { get; set; }
    [Column(3)] public string? remark { get; set; }

    /// <summary>The background's name.</summary>
    [Column(4)] public string? loadingPicRN { get; set; }

    [Column(5)] public string? loadingTitle { get; set; }
    [Column(6)] public string? loadingInfo { get; set; }

    /// <summary>x and y; the title stays where the panel has it without them.</summary>
    [Column(7)] public int[]? loadingTitleLocation { get; set; }

    /// <summary>x and y; the text stays where the panel has it without them.</summary>
    [Column(8)] public int[]? loadingInfoLocation { get; set; }

    /// <summary>The tips to pick one from.</summary>
    [Column(9)] public int[]? littleTipsId { get; set; }
}

[Config]
public sealed class LoadingCategory : ConfigTable<LoadingCategory, Loading>;
