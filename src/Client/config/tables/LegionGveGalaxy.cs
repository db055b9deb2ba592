namespace Orv.Config;

/// <summary>Galaxy on the cooperative legion map: name, position, connections and model.</summary>
public sealed class LegionGveGalaxy : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int gveGalaxyId { get; set; }
    [Column(3)] public string? galaxyName { get; set; }
    [Column(4)] public int areaId { get; set; }
    [Column(5)] public int galaxyLevel { get; set; }
    [Column(6)] public string? model { get; set; }

    /// <summary>Scale of the galaxy's model in hundredths.</summary>
    [Column(7)] public int scale { get; set; }

    [Column(8)] public int unlockLegionLevel { get; set; }
    [Column(9)] public int initialOption { get; set; }

    /// <summary>Ids of the galaxies that can be reached from this one.</summary>
    [Column(10)] public int[]? connectGalaxyList { get; set; }

    /// <summary>JSON: arrival position (x, z) for fleets from each connected galaxy, in the same order.</summary>
    [Column(11)] public string? entrancePosition { get; set; }

    [Column(12)] public int[]? templateIdList { get; set; }
    [Column(14)] public int[]? entranceAngle { get; set; }
}

[Config]
public sealed class LegionGveGalaxyCategory : ConfigTable<LegionGveGalaxyCategory, LegionGveGalaxy>;
