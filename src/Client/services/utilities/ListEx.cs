namespace FleetClient;

/// <summary>List functions that don't allocate.</summary>
public static class ListEx
{
    /// <summary>
    /// Replaces the contents of <paramref name="outList"/> by a range of this list. The range is cut at the end of the
    /// list. A valid index always copies at least one element, even if the count is 0.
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
