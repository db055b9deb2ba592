namespace Orv.Config;

/// <summary>One row of the Reprisal map's grid. A cell above 0 is the id of the galaxy there.</summary>
public sealed class ReprisalBigMap() : GridRow<int>(120), IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rowid { get; set; }
}

[Config]
public sealed class ReprisalBigMapCategory : ConfigTable<ReprisalBigMapCategory, ReprisalBigMap>;
