namespace Orv.Config;

/// <summary>Area of the cooperative legion map.</summary>
public sealed class LegionGveArea : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int gveAreaId { get; set; }
    [Column(3)] public string? gveAreaName { get; set; }

    /// <summary>Id of the area's main galaxy; 0 for none.</summary>
    [Column(4)] public int capitalGalaxy { get; set; }

    [Column(5)] public int[]? unlockGalaxy { get; set; }

    /// <summary>JSON: the points of the border, each as an array of numbers.</summary>
    [Column(6)] public string? borderPositionList { get; set; }

    /// <summary>Position at which the map shows the area's name.</summary>
    [Column(7)] public int[]? namePosition { get; set; }

    [Column(8)] public string? unlockTips { get; set; }
}

[Config]
public sealed class LegionGveAreaCategory : ConfigTable<LegionGveAreaCategory, LegionGveArea>;
