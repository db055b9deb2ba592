/*
 * Measures the data model of the Reprisal map without any view, feeding it generated tables and
 * server messages. A full grid is built and compared with filling plain dictionaries from the same
 * tables. Then the time to process a beaten boss is compared between the full grid and a row of 13
 * galaxies, which shows whether an update costs more on a larger map. CreateGrid replaces the grid
 * table and rebuilds the map, so the measurements depend on their order.
 */
using Orv.Config;
using PB;

namespace FleetClient.Bench;

/// <summary>Data model of the Reprisal's big map: a full grid of galaxies against a map of 13.</summary>
public sealed class MapsReprisalBenchmark : IBenchmark
{
    private const int Rows = ReprisalDefine.ReprisalMapMaxRows;
    private const int Columns = ReprisalDefine.ReprisalMapMaxCols;
    private const int Layers = 3;
    private const int Updates = 100;
    /// <summary>
    /// Galaxies 4 and 5 get the second galaxy type below. Both ids also exist on the small map, so
    /// the same update works there.
    /// </summary>
    private const int Boss = 4;

    private static ReprisalBigMapDataMgr Map => ReprisalBigMapDataMgr.Instance;

    public void Run(ResultTable table)
    {
        EventManager.Instance.Init();
        var galaxies = new ReprisalGalaxyCategory();
        // Layers repeat in the order 2, 3, 1, and each galaxy leads to the next two ids. Galaxy 4
        // is in layer 2 and leads to 5 and 6. The last two galaxies name ids beyond the grid.
        galaxies.list.AddRange(Enumerable.Range(1, Rows * Columns).Select(static id => new ReprisalGalaxy
        {
            reprisalGalaxyId = id,
            galaxyLayer = id % Layers + 1,
            galaxyType = id is Boss or Boss + 1 ? 2 : 1,
            connectGalaxyList = [id + 1, id + 2],
        }));
        galaxies.EndInit();

        CreateGrid(Rows, Columns);
        // Must run while the full grid is in place, because the baseline reads all columns of each
        // row.
        table.MeasureRatio("a grid of 12000 galaxies, against filling dictionaries", 3, BuildMap, FillDictionaries);
        MeasureBossUpdates(); // warm-up
        var fullMapSeconds = MeasureBossUpdates();
        // The galaxy table keeps its full size; only the grid shrinks.
        CreateGrid(rows: 1, columns: 13);
        var smallMapSeconds = MeasureBossUpdates();
        table.Add(
            "a beaten boss on it, against a map of 13 galaxies", $"{fullMapSeconds / smallMapSeconds:0.00} x", "at most 2 x");
        Map.Destroy();
        EventManager.Instance.Destroy();
    }

    private static void CreateGrid(int rows, int columns)
    {
        var grid = new ReprisalBigMapCategory();
        for (var row = 1; row <= rows; row++)
        {
            var mapRow = new ReprisalBigMap { rowid = row };
            for (var column = 1; column <= columns; column++)
            {
                // Ids count along the rows from 1. With 13 columns the first row holds 1 to 13,
                // and a second would start at 14.
                mapRow[column] = (row - 1) * columns + column;
            }

            grid.list.Add(mapRow);
        }

        grid.EndInit();
        BuildMap();
    }

    /// <summary>
    /// Starts by destroying the previous map, so it can be repeated and each run builds everything
    /// anew.
    /// </summary>
    private static void BuildMap()
    {
        Map.Destroy();
        Map.Init();
        Map.S2CEnterBigMap(new S2CEnterBigMap());
    }

    /// <summary>
    /// The least work that yields similar lookups: a location by galaxy id, and the set of ids in
    /// each layer.
    /// </summary>
    private static void FillDictionaries()
    {
        var locations = new Dictionary<int, ReprisalMapGalaxyLocationData>();
        var layers = new Dictionary<int, HashSet<int>>();
        foreach (var mapRow in ReprisalBigMapCategory.Instance!.list)
        {
            for (var column = 1; column <= Columns; column++)
            {
                var galaxy = ReprisalGalaxyCategory.Instance!.Get(mapRow[column])!;
                locations[mapRow[column]] = new(mapRow[column], galaxy.connectGalaxyList, mapRow.rowid, column);
                if (!layers.TryGetValue(galaxy.galaxyLayer, out var layerGalaxies))
                {
                    layers[galaxy.galaxyLayer] = layerGalaxies = [];
                }

                layerGalaxies.Add(mapRow[column]);
            }
        }
    }

    /// <summary>Shortest time for a number of updates. The map's data is sent again before each update.</summary>
    private static double MeasureBossUpdates()
    {
        var minSeconds = double.MaxValue;
        for (var round = 0; round < 50; round++)
        {
            var start = System.Diagnostics.Stopwatch.GetTimestamp();
            for (var i = 0; i < Updates; i++)
            {
                // Entering again with the boss's node sets up its state anew; otherwise only the
                // first update would find a boss not yet beaten.
                Map.S2CEnterBigMap(new S2CEnterBigMap { nodes = { new ReprisalNodeInfo { id = Boss } } });
                Map.S2CUpdateBossData(new S2CUpdateBossData { passBossNodes = { Boss } });
            }

            // This is the time of all 100 updates together. The caller only divides two such
            // times, so it needs no time per update.
            minSeconds = Math.Min(minSeconds, System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        return minSeconds;
    }
}
