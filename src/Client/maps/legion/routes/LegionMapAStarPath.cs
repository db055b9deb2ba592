namespace FleetClient;

/// <summary>
/// Finds ways through the galaxies of open areas. Of all that is in reach it always goes on from what lies nearest to the
/// end, and takes the first way that arrives, which may not be the shortest.
/// </summary>
public static class LegionMapAStarPath
{
    /// <summary>By distance to the end; the first found among equals.</summary>
    private static readonly PriorityQueue<LegionMapNode, long> open = new();

    private static int search;

    private static LegionEntranceDataMgr Map => LegionEntranceDataMgr.Instance;

    /// <summary>The galaxies from start to end, both among them. Empty without a way, and for no way at all.</summary>
    public static IReadOnlyList<int> FindPath(int startGalaxyId, int endGalaxyId)
    {
        if (startGalaxyId == endGalaxyId || !Map.IsTwoGalaxyCanReach(startGalaxyId, endGalaxyId)
            || Map.GetNode(startGalaxyId) is not { } start || Map.GetNode(endGalaxyId) is not { } end)
        {
            return [];
        }

        if (start.Neighbours.Contains(end) || end.Neighbours.Contains(start))
        {
            return [startGalaxyId, endGalaxyId];
        }

        return Search(start, end) ? CollectPath(end) : [];
    }

    private static bool Search(LegionMapNode start, LegionMapNode end)
    {
        var found = 0;
        search++;
        open.Clear();
        (start.Parent, start.Search) = (null, search);
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var current, out _))
        {
            foreach (var next in current.Neighbours)
            {
                if (next.Search == search || !Map.IsBlockUnlock(next.Area))
                {
                    continue;
                }

                (next.Parent, next.Search) = (current, search);
                if (next == end)
                {
                    return true;
                }

                long distance = Math.Abs(end.Row - next.Row) + Math.Abs(end.Column - next.Column);
                open.Enqueue(next, (distance << 32) + found++);
            }
        }

        return false;
    }

    private static int[] CollectPath(LegionMapNode end)
    {
        var length = 0;
        for (var at = end; at is not null; at = at.Parent)
        {
            length++;
        }

        var path = new int[length];
        for (var at = end; at is not null; at = at.Parent)
        {
            path[--length] = at.Id;
        }

        return path;
    }
}
