using PB;

namespace FleetClient.Bench;

/// <summary>Path search for a fleet across a legion war's big map with a galaxy on every cell.</summary>
public sealed class MapsRouteBenchmark : IBenchmark
{
    private const int Rows = 50;
    private const int Columns = 80;
    private const int Searches = 20;
    private const int Last = Rows * Columns;

    private static readonly int[][] roads = [.. Enumerable.Range(0, Last).Select(static cell => RoadsOf(cell).ToArray())];

    // Used by the baseline search.
    private readonly PriorityQueue<int, int> open = new();
    private readonly int[] parents = new int[Last];
    private int found;

    private static LegionEntranceDataMgr Map => LegionEntranceDataMgr.Instance;

    public void Run(ResultTable table)
    {
        EventManager.Instance.Init();
        Map.Init();
        for (var cell = 0; cell < Last; cell++)
        {
            int[] ways = [.. roads[cell].Select(static next => next + 1)];
            Map.InitLEMapData(1, new LegionMapGalaxyLocationData(cell + 1, 1, ways, cell / Columns + 1, cell % Columns + 1));
        }

        Map.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo { openedAreaIds = { 1 } });
        table.Ratio("a route across 4000 galaxies, against a bare search over arrays", 3, Search, SearchBarely);
        var answer = Map.GetFindPathList(1, Last).Count * sizeof(int) + 24;
        table.Allocation($"such a route, whose answer takes {answer} bytes", () => Map.GetFindPathList(1, Last));
        Map.Destroy();
        EventManager.Instance.Destroy();
    }

    private static IEnumerable<int> RoadsOf(int cell)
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

    private void Search()
    {
        for (var i = 0; i < Searches; i++)
        {
            found += Map.GetFindPathList(1, Last).Count;
        }
    }

    private void SearchBarely()
    {
        for (var i = 0; i < Searches; i++)
        {
            found += FindBarely(0, Last - 1).Length;
        }
    }

    private int[] FindBarely(int start, int end)
    {
        open.Clear();
        Array.Fill(parents, -1);
        parents[start] = start;
        open.Enqueue(start, 0);
        while (parents[end] < 0)
        {
            var cell = open.Dequeue();
            foreach (var next in roads[cell])
            {
                if (parents[next] < 0)
                {
                    parents[next] = cell;
                    open.Enqueue(next, Rows - next / Columns + Columns - next % Columns);
                }
            }
        }

        var path = new List<int>();
        for (var at = end; at != start; at = parents[at])
        {
            path.Add(at);
        }

        path.Add(start);
        path.Reverse();
        return [.. path];
    }
}
