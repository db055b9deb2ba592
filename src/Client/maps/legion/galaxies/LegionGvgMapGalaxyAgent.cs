using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>The galaxies of a war between legions.</summary>
public sealed class LegionGvgMapGalaxyAgent : LegionMapGalaxyBaseAgent
{
    protected override IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgGalaxyCategory));
        return from line in LegionGvgBigMapCategory.Instance?.list ?? []
               from column in Enumerable.Range(1, line.Width)
               let galaxy = line[column]
               where galaxy > 0
               let row = LegionGvgGalaxyCategory.Instance?.Get(galaxy)
               where row is not null
               let place = new LegionMapGalaxyLocationData(
                   galaxy, row.areaId, row.connectGalaxyList, line.rowId, column)
               select new LegionGvgMapGalaxyData(place, row.model, row.scale);
    }

    protected override (string? Name, int Level)? FindName(int galaxyId) =>
        LegionGvgGalaxyCategory.Instance?.Get(galaxyId) is { } row ? (row.galaxyName, row.galaxyLevel) : null;
}
