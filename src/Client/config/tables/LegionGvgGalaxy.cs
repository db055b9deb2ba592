namespace Orv.Config;

/// <summary>Galaxy on the competitive legion map.</summary>
public sealed class LegionGvgGalaxy : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int gvgGalaxyId { get; set; }
    [Column(3)] public string? galaxyName { get; set; }
    [Column(4)] public int areaId { get; set; }
    [Column(5)] public int galaxyLevel { get; set; }
    [Column(6)] public string? model { get; set; }

    /// <summary>Scale of the galaxy's model in hundredths.</summary>
    [Column(7)] public int scale { get; set; }

    [Column(8)] public int initiaOption { get; set; }

    /// <summary>Ids of the galaxies that can be reached from this one.</summary>
    [Column(9)] public int[]? connectGalaxyList { get; set; }

    [Column(10)] public string? entrancePosition { get; set; }
    [Column(11)] public int templateId { get; set; }
}

[Config]
public sealed class LegionGvgGalaxyCategory : ConfigTable<LegionGvgGalaxyCategory, LegionGvgGalaxy>;
