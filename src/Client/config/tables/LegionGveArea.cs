namespace Orv.Config;

/// <summary>An area of the cooperative legion map.</summary>
public sealed class LegionGveArea : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int gveAreaId { get; set; }
    [Column(3)] public string? gveAreaName { get; set; }

    /// <summary>The area's main galaxy, or 0.</summary>
    [Column(4)] public int capitalGalaxy { get; set; }

    [Column(5)] public int[]? unlockGalaxy { get; set; }

    /// <summary>JSON: the points of the border, each an array of numbers.</summary>
    [Column(6)] public string? borderPositionList { get; set; }

    /// <summary>Where the area's name stands.</summary>
    [Column(7)] public int[]? namePosition { get; set; }

    [Column(8)] public string? unlockTips { get; set; }
}

[Config]
public sealed class LegionGveAreaCategory : ConfigTable<LegionGveAreaCategory, LegionGveArea>;
