namespace Orv.Config;

/// <summary>One row of the competitive legion map's grid. A cell above 0 is the id of the galaxy there.</summary>
public sealed class LegionGvgBigMap() : GridRow<int>(110), IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rowId { get; set; }
}

[Config]
public sealed class LegionGvgBigMapCategory : ConfigTable<LegionGvgBigMapCategory, LegionGvgBigMap>;
