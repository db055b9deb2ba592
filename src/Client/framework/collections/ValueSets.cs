namespace Orv;

/// <summary>Shared code of the maps with value sets. Keys are removed when their set becomes empty.</summary>
internal static class ValueSets
{
    public static void Include<TKey, TValue>(IDictionary<TKey, HashSet<TValue>> map, TKey key, TValue value)
        where TKey : notnull
    {
        if (!map.TryGetValue(key, out var set))
        {
            map.Add(key, set = []);
        }

        set.Add(value);
    }

    public static bool RemoveValue<TKey, TValue>(IDictionary<TKey, HashSet<TValue>> map, TKey key, TValue value)
        where TKey : notnull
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
