/*
 * Stands in front of the configured file source and generates the galaxy and map tables of a
 * legion war in a chosen size. A synchronous load of either path serializes a new table; other
 * loads, asynchronous loads and listings go to the earlier source. The map cells hold ids from 1
 * to Count, the same range as the galaxy list.
 */
using Orv;
using Orv.Config;

namespace FleetClient.Bench;

/// <summary>Replaces the tables of a legion war by a generated grid of galaxies, each connected to the next.</summary>
internal sealed class GalaxyFiles(int rows, int columns) : IConfigFiles
{
    /// <summary>
    /// Keeps the source that was active at construction, to which other paths are passed on.
    /// </summary>
    private readonly IConfigFiles usual = ConfigComponentSystem.Files;

    public int Count => rows * columns;

    public byte[]? Load(string path) => Make(path) is { } table ? ProtobufHelper.ToBytes(table) : usual.Load(path);

    public OrvTask<byte[]?> LoadAsync(string path) => usual.LoadAsync(path);

    public IEnumerable<string> List() => usual.List();

    private object? Make(string path)
    {
        if (path == ConfigPath.GetFilePath(nameof(LegionGveGalaxyCategory)))
        {
            // Built anew on each load, so callers don't share a table.
            var galaxies = new LegionGveGalaxyCategory();
            galaxies.list.AddRange(Enumerable.Range(1, Count).Select(static id => new LegionGveGalaxy
            {
                Id = id, gveGalaxyId = id, galaxyName = $"Galaxy {id}", areaId = 1, galaxyLevel = 1, scale = 3000,
                connectGalaxyList = [id + 1],
            }));
            return galaxies;
        }

        if (path == ConfigPath.GetFilePath(nameof(LegionGveBigMapCategory)))
        {
            var grid = new LegionGveBigMapCategory();
            for (var row = 1; row <= rows; row++)
            {
                var line = new LegionGveBigMap { Id = row, rowId = row };
                for (var column = 1; column <= columns; column++)
                {
                    // Columns count from 1, so a row's last cell is row * columns: with 10
                    // columns, row 3 ends at 30.
                    line[column] = [0, (row - 1) * columns + column];
                }

                grid.list.Add(line);
            }

            return grid;
        }

        return null;
    }
}
