/*
 * Builds the galaxies of a GVE map by joining two config tables: the map table gives each galaxy's
 * grid cell, the galaxy table its area, connections and model. The base class enumerates the
 * result during Init.
 */
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Galaxies of a legion's war against the game (GVE).</summary>
public sealed class LegionGveMapGalaxyAgent : LegionMapGalaxyBaseAgent
{
    /// <summary>
    /// Highest row id that is tried; missing rows are skipped.
    /// </summary>
    private const int Rows = 50;

    protected override IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGveBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGveGalaxyCategory));
        // Columns count from 1. A cell [x, 7, ...] in row 3, column 4 places galaxy 7 there; cells
        // that are null, too short or without a positive id are dropped.
        return from rowId in Enumerable.Range(1, Rows)
               let mapRow = LegionGveBigMapCategory.Instance?.Get(rowId)
               where mapRow is not null
               from column in Enumerable.Range(1, mapRow.Width)
               let cell = mapRow[column]
               where cell is [_, > 0, ..]
               let galaxyRow = LegionGveGalaxyCategory.Instance?.Get(cell[1])
               where galaxyRow is not null
               let location = new LegionMapGalaxyLocationData(
                   cell[1], galaxyRow.areaId, galaxyRow.connectGalaxyList, rowId, column)
               select new LegionGveMapGalaxyData(location, galaxyRow.model, galaxyRow.scale, cell);
    }

    protected override (string? Name, int Level)? FindNameAndLevel(int galaxyId) =>
        LegionGveGalaxyCategory.Instance?.Get(galaxyId) is { } row ? (row.galaxyName, row.galaxyLevel) : null;
}
