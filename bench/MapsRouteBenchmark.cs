/*
 * Measures the game's route search between opposite corners of a grid of 50 by 80 galaxies,
 * against a simple search over arrays. The model is filled directly with generated galaxies and
 * then told that their area is open. Both searches use the same neighbour table, but the baseline
 * counts cells from 0 while the game's galaxy ids start at 1.
 */
using PB;

namespace FleetClient.Bench;

/// <summary>Path search for a fleet across a legion war's big map with a galaxy on every cell.</summary>
public sealed class MapsRouteBenchmark : IBenchmark
{
    private const int Rows = 50;
    private const int Columns = 80;
    private const int Searches = 20;
    private const int CellCount = Rows * Columns;

    /// <summary>
    /// Computed once for both the game's map and the baseline, so neither search pays for finding
    /// neighbours.
    /// </summary>
    private static readonly int[][] adjacentCells =
        [.. Enumerable.Range(0, CellCount).Select(static cell => FindAdjacentCells(cell).ToArray())];

    // Used by the baseline search.
    private readonly PriorityQueue<int, int> openCells = new();
    private readonly int[] parents = new int[CellCount];
    /// <summary>
    /// Both searches add their path lengths here, so their results are used.
    /// </summary>
    private int totalLength;

    private static LegionEntranceDataMgr Map => LegionEntranceDataMgr.Instance;

    public void Run(ResultTable table)
    {
        EventManager.Instance.Init();
        Map.Init();
        for (var cell = 0; cell < CellCount; cell++)
        {
            int[] neighbours = [.. adjacentCells[cell].Select(static neighbour => neighbour + 1)];
            // Ids, rows and columns start at 1: cell 81 becomes galaxy 82 in row 2, column 2.
            Map.InitLEMapData(
                1, new LegionMapGalaxyLocationData(cell + 1, 1, neighbours, cell / Columns + 1, cell % Columns + 1));
        }

        Map.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo { openedAreaIds = { 1 } });
        table.MeasureRatio("a route across 4000 galaxies, against a bare search over arrays", 3, FindRoutes, FindBaselineRoutes);
        // Four bytes for each id plus 24; a route of 129 galaxies gives 540. It puts the measured
        // allocation next to the size of the answer.
        var resultBytes = Map.GetFindPathList(1, CellCount).Count * sizeof(int) + 24;
        table.MeasureAllocation($"such a route, whose answer takes {resultBytes} bytes", () => Map.GetFindPathList(1, CellCount));
        Map.Destroy();
        EventManager.Instance.Destroy();
    }

    /// <summary>
    /// Up to four neighbours, without wrapping at the edges: cell 0 has only 80 and 1.
    /// </summary>
    private static IEnumerable<int> FindAdjacentCells(int cell)
    {
        var (row, column) = (cell / Columns, cell % Columns);
        foreach (var (r, c) in ((int, int)[])[(row - 1, column), (row + 1, column), (row, column - 1), (row, column + 1)])
        {
            if (r is >= 0 and < Rows && c is >= 0 and < Columns)
            {
                yield return r * Columns + c;
            }
        }
    }

    private void FindRoutes()
    {
        for (var i = 0; i < Searches; i++)
        {
            totalLength += Map.GetFindPathList(1, CellCount).Count;
        }
    }

    private void FindBaselineRoutes()
    {
        for (var i = 0; i < Searches; i++)
        {
            totalLength += FindBaselinePath(0, CellCount - 1).Length;
        }
    }

    /// <summary>
    /// Greedy search that always expands the cell that seems nearest to the goal, without counting
    /// the steps taken so far. The result includes both ends.
    /// </summary>
    private int[] FindBaselinePath(int start, int end)
    {
        openCells.Clear();
        Array.Fill(parents, -1);
        // A parent of -1 means not yet reached. The start is its own parent, so it is never
        // entered again. The grid is connected, so the queue cannot run empty before the end is
        // reached.
        parents[start] = start;
        openCells.Enqueue(start, 0);
        while (parents[end] < 0)
        {
            var cell = openCells.Dequeue();
            foreach (var neighbour in adjacentCells[cell])
            {
                if (parents[neighbour] < 0)
                {
                    parents[neighbour] = cell;
                    // Steps left to the last cell, plus 2: cell 0 gets 130 and cell 3999 gets 2.
                    // The estimate therefore suits only a search that ends in the last cell.
                    openCells.Enqueue(neighbour, Rows - neighbour / Columns + Columns - neighbour % Columns);
                }
            }
        }

        var path = new List<int>();
        for (var pathCell = end; pathCell != start; pathCell = parents[pathCell])
        {
            path.Add(pathCell);
        }

        path.Add(start);
        path.Reverse();
        return [.. path];
    }
}
