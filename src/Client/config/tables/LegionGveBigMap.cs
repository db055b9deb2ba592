namespace Orv.Config;

/// <summary>
/// One row of the cooperative legion map's grid. A cell contains two numbers; the second is the id of the galaxy there.
/// </summary>
public sealed class LegionGveBigMap() : GridRow<int[]>(80), IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rowId { get; set; }
}

[Config]
public sealed class LegionGveBigMapCategory : ConfigTable<LegionGveBigMapCategory, LegionGveBigMap>;
