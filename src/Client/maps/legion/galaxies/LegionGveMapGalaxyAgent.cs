using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Galaxies of a legion's war against the game (GVE).</summary>
public sealed class LegionGveMapGalaxyAgent : LegionMapGalaxyBaseAgent
{
    private const int Rows = 50;

    protected override IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGveBigMapCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGveGalaxyCategory));
        return from rowId in Enumerable.Range(1, Rows)
               let line = LegionGveBigMapCategory.Instance?.Get(rowId)
               where line is not null
               from column in Enumerable.Range(1, line.Width)
               let cell = line[column]
               where cell is [_, > 0, ..]
               let row = LegionGveGalaxyCategory.Instance?.Get(cell[1])
               where row is not null
               let place = new LegionMapGalaxyLocationData(
                   cell[1], row.areaId, row.connectGalaxyList, rowId, column)
               select new LegionGveMapGalaxyData(place, row.model, row.scale, cell);
    }

    protected override (string? Name, int Level)? FindName(int galaxyId) =>
        LegionGveGalaxyCategory.Instance?.Get(galaxyId) is { } row ? (row.galaxyName, row.galaxyLevel) : null;
}
