namespace Orv.Config;

/// <summary>Galaxy on the Reprisal map.</summary>
public sealed class ReprisalGalaxy : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int reprisalGalaxyId { get; set; }
    [Column(3)] public string? galaxyName { get; set; }

    /// <summary>1 = normal galaxy, 2 = boss of its layer, 3 = galaxy without a label.</summary>
    [Column(4)] public int galaxyType { get; set; }

    [Column(5)] public int dungeonId { get; set; }
    [Column(6)] public int galaxyLayer { get; set; }
    [Column(7)] public int galaxyLevel { get; set; }
    [Column(8)] public string? LevelDesc { get; set; }

    /// <summary>Scale of the galaxy's model in hundredths.</summary>
    [Column(9)] public int galaxyScale { get; set; }

    [Column(10)] public string? desc { get; set; }

    /// <summary>Name of the sprite that is shown until the galaxy is beaten.</summary>
    [Column(11)] public string? icon { get; set; }

    /// <summary>Name of the sprite that is shown once the galaxy is beaten.</summary>
    [Column(12)] public string? iconClean { get; set; }

    [Column(13)] public string? pic { get; set; }
    [Column(14)] public int initialOpen { get; set; }

    /// <summary>Ids of connected galaxies. It is enough if one of the two galaxies lists the other.</summary>
    [Column(15)] public int[]? connectGalaxyList { get; set; }

    [Column(16)] public int[]? templateIdList { get; set; }
    [Column(17)] public int[]? taskList { get; set; }
    [Column(18)] public string? itemReward { get; set; }
    [Column(19)] public int[]? buffReward { get; set; }
}

[Config]
public sealed class ReprisalGalaxyCategory : ConfigTable<ReprisalGalaxyCategory, ReprisalGalaxy>;
