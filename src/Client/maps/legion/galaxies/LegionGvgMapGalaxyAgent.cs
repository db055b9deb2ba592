/*
 * Builds the galaxies of a GVG map from a grid table and a galaxy table, and looks up their names
 * and levels. The base class enumerates them during Init to register their positions.
 */
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Galaxies of a war between legions (GVG).</summary>
public sealed class LegionGvgMapGalaxyAgent : LegionMapGalaxyBaseAgent
{
    /// <summary>
    /// Row ids above this are not read; gaps below it are allowed.
    /// </summary>
    private const int Rows = 100;

    protected override IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgGalaxyCategory));
        // Here a cell is the galaxy id itself: 12 in row 3, column 4 places galaxy 12 there, while
        // 0 leaves the cell empty.
        return from rowId in Enumerable.Range(1, Rows)
               let mapRow = LegionGvgBigMapCategory.Instance?.Get(rowId)
               where mapRow is not null
               from column in Enumerable.Range(1, mapRow.Width)
               let galaxyId = mapRow[column]
               where galaxyId > 0
               let galaxyRow = LegionGvgGalaxyCategory.Instance?.Get(galaxyId)
               where galaxyRow is not null
               let location = new LegionMapGalaxyLocationData(
                   galaxyId, galaxyRow.areaId, galaxyRow.connectGalaxyList, rowId, column)
               select new LegionGvgMapGalaxyData(location, galaxyRow.model, galaxyRow.scale);
    }

    /// <summary>
    /// Null for an unknown id makes GetGalaxyName return an empty string.
    /// </summary>
    protected override (string? Name, int Level)? FindNameAndLevel(int galaxyId) =>
        LegionGvgGalaxyCategory.Instance?.Get(galaxyId) is { } row ? (row.galaxyName, row.galaxyLevel) : null;
}
