/*
 * Describes the galaxies of the home map, one row per targetId. Other tables use the same number:
 * GalaxyInside has a key of the same name for the models inside a galaxy, and GalaxyRoad lists the
 * galaxies that a route connects. Changing a targetId here therefore affects those tables too.
 */
namespace Orv.Config;

/// <summary>Galaxy on the home map: name, size, unlock condition and events.</summary>
public sealed class Galaxy : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int targetId { get; set; }
    [Column(3)] public string? targetName { get; set; }
    [Column(4)] public int targetType { get; set; }
    [Column(5)] public string? targetInfo { get; set; }
    [Column(6)] public string? targetNote { get; set; }
    [Column(7)] public int showType { get; set; }
    [Column(8)] public int pictureId { get; set; }
    [Column(9)] public int scalingFactor { get; set; }
    [Column(10)] public int[]? offsetValue { get; set; }
    [Column(11)] public int region { get; set; }
    [Column(12)] public int regionColor { get; set; }
    [Column(13)] public int camp { get; set; }
    [Column(14)] public int size { get; set; }
    [Column(15)] public int maxEvent { get; set; }
    [Column(16)] public string? unlockCondition { get; set; }
    /// <summary>
    /// Holds event ids, while randomEventTag below holds tags. The two arrays aren't
    /// interchangeable, and both can be null.
    /// </summary>
    [Column(17)] public int[]? initialEvent { get; set; }
    [Column(18)] public int[]? randomEventTag { get; set; }
    [Column(19)] public int zoom { get; set; }
}

[Config]
public sealed class GalaxyCategory : ConfigTable<GalaxyCategory, Galaxy>;
