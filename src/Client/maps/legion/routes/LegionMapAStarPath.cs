namespace FleetClient;

/// <summary>
/// Finds routes through unlocked areas by greedy best-first search: always continues from the galaxy nearest to the
/// destination and returns the first route found, which may not be the shortest.
/// </summary>
public static class LegionMapAStarPath
{
    /// <summary>
    /// Galaxies to visit, by distance to the destination. Equal distances keep the order in which they were found.
    /// </summary>
    private static readonly PriorityQueue<LegionMapNode, long> open = new();

    private static int search;

    private static LegionEntranceDataMgr Map => LegionEntranceDataMgr.Instance;

    /// <summary>
    /// Returns the galaxies of the route including start and end. Empty if there is no route or start and end are the same.
    /// </summary>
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
