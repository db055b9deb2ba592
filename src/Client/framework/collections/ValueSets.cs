namespace Orv;

/// <summary>Shared code of the maps with value sets. Keys are removed when their set becomes empty.</summary>
internal static class ValueSets
{
    public static void Include<T, K>(IDictionary<T, HashSet<K>> map, T key, K value)
        where T : notnull
    {
        if (!map.TryGetValue(key, out var set))
        {
            map.Add(key, set = []);
        }

        set.Add(value);
    }

    public static bool RemoveValue<T, K>(IDictionary<T, HashSet<K>> map, T key, K value)
        where T : notnull
    {
        if (!map.TryGetValue(key, out var set) || !set.Remove(value))
        {
            return false;
        }

        if (set.Count == 0)
        {
            map.Remove(key);
        }

        return true;
    }
}
