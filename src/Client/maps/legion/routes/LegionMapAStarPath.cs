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
    private static readonly PriorityQueue<LegionMapNode, long> openNodes = new();

    private static int searchId;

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

        return TryFindRoute(start, end) ? CollectPath(end) : [];
    }

    private static bool TryFindRoute(LegionMapNode start, LegionMapNode end)
    {
        var foundCount = 0;
        searchId++;
        openNodes.Clear();
        (start.Parent, start.SearchId) = (null, searchId);
        openNodes.Enqueue(start, 0);
        while (openNodes.TryDequeue(out var current, out _))
        {
            foreach (var neighbour in current.Neighbours)
            {
                if (neighbour.SearchId == searchId || !Map.IsBlockUnlock(neighbour.Area))
                {
                    continue;
                }

                (neighbour.Parent, neighbour.SearchId) = (current, searchId);
                if (neighbour == end)
                {
                    return true;
                }

                long distance = Math.Abs(end.Row - neighbour.Row) + Math.Abs(end.Column - neighbour.Column);
                openNodes.Enqueue(neighbour, (distance << 32) + foundCount++);
            }
        }

        return false;
    }

    private static int[] CollectPath(LegionMapNode end)
    {
        var length = 0;
        for (var node = end; node is not null; node = node.Parent)
        {
            length++;
        }

        var path = new int[length];
        for (var node = end; node is not null; node = node.Parent)
        {
            path[--length] = node.Id;
        }

        return path;
    }
}
