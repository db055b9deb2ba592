/*
 * Serves two legion war tables from memory and leaves every other file to the source that was
 * installed before. Load asks CreateTable first, which compares the path with the two table paths
 * and builds a galaxy list or a map that refers to the same ids. Both tables follow from rows and
 * columns, so their ids match.
 */
using Orv;
using Orv.Config;

namespace FleetClient.Bench;

/// <summary>Replaces the tables of a legion war by a generated grid of galaxies, each connected to the next.</summary>
internal sealed class GalaxyConfigFiles(int rows, int columns) : IConfigFiles
{
    /// <summary>
    /// Read at construction, so create this object before installing it as the new source.
    /// </summary>
    private readonly IConfigFiles fallbackFiles = ConfigComponentSystem.Files;

    public int Count => rows * columns;

    public byte[]? Load(string path) => CreateTable(path) is { } table ? ProtobufHelper.ToBytes(table) : fallbackFiles.Load(path);

    public OrvTask<byte[]?> LoadAsync(string path) => fallbackFiles.LoadAsync(path);

    public IEnumerable<string> List() => fallbackFiles.List();

    private object? CreateTable(string path)
    {
        if (path == ConfigPath.GetFilePath(nameof(LegionGveGalaxyCategory)))
        {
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
                var mapRow = new LegionGveBigMap { Id = row, rowId = row };
                for (var column = 1; column <= columns; column++)
                {
                    // Numbers the cells row by row from 1, matching the ids in the galaxy table.
                    // With 10 columns, row 2 and column 3 give 1 * 10 + 3 = 13.
                    mapRow[column] = [0, (row - 1) * columns + column];
                }

                grid.list.Add(mapRow);
            }

            return grid;
        }

        // Null makes Load use the fallback.
        return null;
    }
}
