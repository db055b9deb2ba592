/*
 * Loads the settings of the legion wars from JSON once and shares them through a static instance,
 * which galaxies read for owners, garrisons and invaders.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Content of content/server/LegionWars.json, which describes the members.</summary>
internal sealed class LegionContent
{
    public static readonly LegionContent Instance = ServerContent.Read<LegionContent>("LegionWars");

    public LegionIntro own { get; set; } = null!;
    public LegionIntro foe { get; set; } = null!;
    public Dictionary<int, int[]> places { get; set; } = [];
    /// <summary>
    /// Galaxy level n uses row n - 1, and levels past the end reuse the last row: with 3 rows,
    /// level 5 gets index 2. An empty table would give index -1 and throw.
    /// </summary>
    public int[][] garrisons { get; set; } = [];
    public int avengers { get; set; }
    public int avengeTime { get; set; }
    public int siegeTime { get; set; }
    public int gvgTime { get; set; }
    public int gveHome { get; set; }
    public int gveRaidTime { get; set; }
    public int truceTime { get; set; }
    public int growth { get; set; }
    public int mostFleets { get; set; }
    public int experience { get; set; }
    public int[][] victory { get; set; } = [];
    public int[][] defeat { get; set; } = [];
}
