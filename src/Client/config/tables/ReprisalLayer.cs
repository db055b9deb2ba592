namespace Orv.Config;

/// <summary>A layer of the Reprisal map, which opens when the bosses of the one before are beaten.</summary>
public sealed class ReprisalLayer : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int galaxyLayer { get; set; }

    /// <summary>The tint of the fog once the layer is open, 1 to 3.</summary>
    [Column(3)] public int color { get; set; }

    [Column(4)] public int width { get; set; }
    [Column(5)] public int height { get; set; }

    /// <summary>The hole in the fog, in tenths.</summary>
    [Column(6)] public int inner { get; set; }
}

[Config]
public sealed class ReprisalLayerCategory : ConfigTable<ReprisalLayerCategory, ReprisalLayer>;
