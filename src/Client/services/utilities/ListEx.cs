namespace FleetClient;

/// <summary>Lists that are used again instead of made anew.</summary>
public static class ListEx
{
    /// <summary>
    /// Puts a part of a list, as far as there is one, into another list in the place of what was there. An index within
    /// the list always gives at least one element, also for a count of 0.
    /// </summary>
    public static void GetRangeNonAlloc<T>(this List<T> list, List<T> outList, int index, int count)
    {
        outList.Clear();
        if (index < 0 || index >= list.Count)
        {
            return;
        }

        var end = Math.Min((long)index + Math.Max(count, 1), list.Count);
        for (var i = index; i < end; i++)
        {
            outList.Add(list[i]);
        }
    }
}
