using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Galaxies of a war between legions (GVG).</summary>
public sealed class LegionGvgMapGalaxyAgent : LegionMapGalaxyBaseAgent
{
    private const int Rows = 100;

    protected override IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgGalaxyCategory));
        return from rowId in Enumerable.Range(1, Rows)
               let line = LegionGvgBigMapCategory.Instance?.Get(rowId)
               where line is not null
               from column in Enumerable.Range(1, line.Width)
               let galaxy = line[column]
               where galaxy > 0
               let row = LegionGvgGalaxyCategory.Instance?.Get(galaxy)
               where row is not null
               let place = new LegionMapGalaxyLocationData(
                   galaxy, row.areaId, row.connectGalaxyList, rowId, column)
               select new LegionGvgMapGalaxyData(place, row.model, row.scale);
    }

    protected override (string? Name, int Level)? FindName(int galaxyId) =>
        LegionGvgGalaxyCategory.Instance?.Get(galaxyId) is { } row ? (row.galaxyName, row.galaxyLevel) : null;
}
