/*
 * Describes the fogged areas of the home map, one row per fogId. Conditions and cost are stored as
 * text and need parsing, while the events and galaxies concerned are arrays of ids.
 */
namespace Orv.Config;

/// <summary>Area of the home map that is covered by fog until it is unlocked.</summary>
public sealed class GalaxyFogBlock : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int fogId { get; set; }
    [Column(3)] public int fogType { get; set; }
    [Column(4)] public string? fogNote { get; set; }
    [Column(5)] public string? unlockPrecondition { get; set; }
    [Column(6)] public string? cost { get; set; }
    [Column(7)] public string? unlockPreviewCond { get; set; }
    [Column(8)] public string? unlockPreviewTip { get; set; }
    /// <summary>
    /// Text, unlike triggerEvent below, which is an array of numbers.
    /// </summary>
    [Column(9)] public string? createEvent { get; set; }
    [Column(10)] public int[]? triggerEvent { get; set; }
    [Column(11)] public int[]? exploreGalaxy { get; set; }
}

[Config]
public sealed class GalaxyFogBlockCategory : ConfigTable<GalaxyFogBlockCategory, GalaxyFogBlock>;
