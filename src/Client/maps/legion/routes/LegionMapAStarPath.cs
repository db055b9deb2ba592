namespace FleetClient;

/// <summary>
/// Finds ways through the galaxies of open areas. Of all that is in reach it always goes on from what lies nearest to the
/// end, and takes the first way that arrives, which may not be the shortest.
/// </summary>
public static class LegionMapAStarPath
{
    /// <summary>By distance to the end; the first found among equals.</summary>
    private static readonly PriorityQueue<int, long> open = new();

    /// <summary>From where each galaxy was reached first.</summary>
    private static readonly Dictionary<int, int> parents = [];

    private static LegionEntranceDataMgr Map => LegionEntranceDataMgr.Instance;

    /// <summary>The galaxies from start to end, both among them. Empty without a way, and for no way at all.</summary>
    public static IReadOnlyList<int> FindPath(int startGalaxyId, int endGalaxyId)
    {
        var (start, end) = (Map.GetGalaxyLocationData(startGalaxyId), Map.GetGalaxyLocationData(endGalaxyId));
        if (startGalaxyId == endGalaxyId || !Map.IsTwoGalaxyCanReach(startGalaxyId, endGalaxyId)
            || start.m_connectGalaxyList is not { } ways || end.m_connectGalaxyList is not { } waysBack)
        {
            return [];
        }

        if (ways.Contains(endGalaxyId) || waysBack.Contains(startGalaxyId))
        {
            return [startGalaxyId, endGalaxyId];
        }

        open.Clear();
        parents.Clear();
        parents[startGalaxyId] = startGalaxyId;
        open.Enqueue(startGalaxyId, 0);
        return Search(end) ? CollectPath(startGalaxyId, endGalaxyId) : [];
    }

    private static bool Search(in LegionMapGalaxyLocationData end)
    {
        while (open.TryDequeue(out var current, out _))
        {
            foreach (var next in Map.GetGalaxyLocationData(current).m_connectGalaxyList ?? [])
            {
                if (!Map.IsGalaxyCanReach(next) || !parents.TryAdd(next, current))
                {
                    continue;
                }

                if (next == end.m_galaxyId)
                {
                    return true;
                }

                var place = Map.GetGalaxyLocationData(next);
                long distance = Math.Abs(end.m_row - place.m_row) + Math.Abs(end.m_col - place.m_col);
                open.Enqueue(next, (distance << 32) + parents.Count);
            }
        }

        return false;
    }

    private static int[] CollectPath(int start, int end)
    {
        var length = 1;
        for (var at = end; at != start; at = parents[at])
        {
            length++;
        }

        var path = new int[length];
        for (var at = end; length > 0; at = parents[at])
        {
            path[--length] = at;
        }

        return path;
    }
}
