namespace Orv.Config;

/// <summary>Area of the competitive legion map.</summary>
public sealed class LegionGvgArea : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int gvgAreaId { get; set; }
    [Column(3)] public string? gvgAreaName { get; set; }
    [Column(4)] public int gvgAreaLayer { get; set; }

    /// <summary>Id of the area's main galaxy; 0 for none.</summary>
    [Column(5)] public int capitalGalaxy { get; set; }

    /// <summary>Position at which the map shows the area's name.</summary>
    [Column(6)] public int[]? namePosition { get; set; }

    /// <summary>JSON: the points of the border, each as an array of numbers.</summary>
    [Column(7)] public string? borderPositionList { get; set; }
}

[Config]
public sealed class LegionGvgAreaCategory : ConfigTable<LegionGvgAreaCategory, LegionGvgArea>;
