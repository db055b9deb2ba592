namespace Orv.Config;

/// <summary>Appearance of the loading screen: background image, title and tips.</summary>
public sealed class Loading : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int loadingId { get; set; }
    [Column(3)] public string? remark { get; set; }

    /// <summary>Name of the background image.</summary>
    [Column(4)] public string? loadingPicRN { get; set; }

    [Column(5)] public string? loadingTitle { get; set; }
    [Column(6)] public string? loadingInfo { get; set; }

    /// <summary>Position of the title: x and y. Null keeps the panel's default position.</summary>
    [Column(7)] public int[]? loadingTitleLocation { get; set; }

    /// <summary>Position of the text: x and y. Null keeps the panel's default position.</summary>
    [Column(8)] public int[]? loadingInfoLocation { get; set; }

    /// <summary>Ids of the possible tips; one is chosen at random.</summary>
    [Column(9)] public int[]? littleTipsId { get; set; }
}

[Config]
public sealed class LoadingCategory : ConfigTable<LoadingCategory, Loading>;
