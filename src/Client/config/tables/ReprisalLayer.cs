namespace Orv.Config;

/// <summary>Layer of the Reprisal map. Opens when the bosses of the previous layer are beaten.</summary>
public sealed class ReprisalLayer : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int galaxyLayer { get; set; }

    /// <summary>Colour of the fog after the layer was opened, 1 to 3.</summary>
    [Column(3)] public int color { get; set; }

    [Column(4)] public int width { get; set; }
    [Column(5)] public int height { get; set; }

    /// <summary>Size of the hole in the fog, times 10 so that it is an integer.</summary>
    [Column(6)] public int inner { get; set; }
}

[Config]
public sealed class ReprisalLayerCategory : ConfigTable<ReprisalLayerCategory, ReprisalLayer>;
