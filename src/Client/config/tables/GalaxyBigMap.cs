namespace Orv.Config;

/// <summary>One row of the home map's grid.</summary>
public sealed class GalaxyBigMap() : GridRow<string>(142), IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rowId { get; set; }
}

[Config]
public sealed class GalaxyBigMapCategory : ConfigTable<GalaxyBigMapCategory, GalaxyBigMap>;
