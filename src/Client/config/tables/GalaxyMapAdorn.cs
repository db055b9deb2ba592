namespace Orv.Config;

/// <summary>Decoration on the home map: asset name and position.</summary>
public sealed class GalaxyMapAdorn : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? MapAdornRN { get; set; }
    [Column(3)] public int[]? MapAdornCoord { get; set; }
    [Column(4)] public int AdornShow { get; set; }
}

[Config]
public sealed class GalaxyMapAdornCategory : ConfigTable<GalaxyMapAdornCategory, GalaxyMapAdorn>;
