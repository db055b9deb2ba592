/*
 * Describes the models shown inside a galaxy. Its key has the same name as that of Galaxy, so one
 * number leads to both rows.
 */
namespace Orv.Config;

/// <summary>Models inside a galaxy of the home map.</summary>
public sealed class GalaxyInside : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int targetId { get; set; }
    [Column(3)] public string[]? modelRN { get; set; }
    /// <summary>
    /// Text, as is angle, whereas modelRN and scalingFactor are already arrays.
    /// </summary>
    [Column(4)] public string? coordinate { get; set; }
    [Column(5)] public string? angle { get; set; }
    [Column(6)] public int[]? scalingFactor { get; set; }
    [Column(7)] public string? backgroundRN { get; set; }
    [Column(8)] public string[]? decorationRN { get; set; }
}

[Config]
public sealed class GalaxyInsideCategory : ConfigTable<GalaxyInsideCategory, GalaxyInside>;
