namespace Orv.Config;

/// <summary>A galaxy of the Reprisal map.</summary>
public sealed class ReprisalGalaxy : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int reprisalGalaxyId { get; set; }
    [Column(3)] public string? galaxyName { get; set; }

    /// <summary>1 a normal galaxy, 2 a boss of its layer, 3 one without a label.</summary>
    [Column(4)] public int galaxyType { get; set; }

    [Column(5)] public int dungeonId { get; set; }
    [Column(6)] public int galaxyLayer { get; set; }
    [Column(7)] public int galaxyLevel { get; set; }
    [Column(8)] public string? LevelDesc { get; set; }

    /// <summary>The model's size in hundredths.</summary>
    [Column(9)] public int galaxyScale { get; set; }

    [Column(10)] public string? desc { get; set; }

    /// <summary>The sprite until it is beaten.</summary>
    [Column(11)] public string? icon { get; set; }

    /// <summary>The sprite once it is beaten.</summary>
    [Column(12)] public string? iconClean { get; set; }

    [Column(13)] public string? pic { get; set; }
    [Column(14)] public int initialOpen { get; set; }

    /// <summary>The galaxies that lines lead to. One side naming the other is enough.</summary>
    [Column(15)] public int[]? connectGalaxyList { get; set; }

    [Column(16)] public int[]? templateIdList { get; set; }
    [Column(17)] public int[]? taskList { get; set; }
    [Column(18)] public string? itemReward { get; set; }
    [Column(19)] public int[]? buffReward { get; set; }
}

[Config]
public sealed class ReprisalGalaxyCategory : ConfigTable<ReprisalGalaxyCategory, ReprisalGalaxy>;
