/*
 * Describes the routes between galaxies, one row per roadId. A route names its galaxies in
 * connectGalaxy, so finding the routes of a galaxy means searching that array.
 */
namespace Orv.Config;

/// <summary>Route between two galaxies on the home map, and its unlock condition.</summary>
public sealed class GalaxyRoad : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int roadId { get; set; }
    /// <summary>
    /// Can be null, so check it and its length before reading the two ends.
    /// </summary>
    [Column(3)] public int[]? connectGalaxy { get; set; }
    [Column(4)] public string? unlockCondition { get; set; }
    [Column(5)] public string? specialUnlockCondition { get; set; }
    [Column(6)] public string? specialCloseCondition { get; set; }
    [Column(7)] public int cheatRoad { get; set; }
}

[Config]
public sealed class GalaxyRoadCategory : ConfigTable<GalaxyRoadCategory, GalaxyRoad>;
