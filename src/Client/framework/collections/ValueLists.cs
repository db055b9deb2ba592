namespace Orv;

/// <summary>
/// Shared code of the maps with value lists. Keys are removed when their list becomes empty. Lists are pooled in
/// <see cref="MonoPool"/>.
/// </summary>
internal static class ValueLists
{
    public static void Append<T, K>(IDictionary<T, List<K>> map, T key, K value)
        where T : notnull
    {
        if (!map.TryGetValue(key, out var list))
        {
            list = MonoPool.Instance.Fetch<List<K>>();
            list.Clear();
            map.Add(key, list);
        }

        list.Add(value);
    }

    public static bool RemoveValue<T, K>(IDictionary<T, List<K>> map, T key, K value)
        where T : notnull
    {
        if (!map.TryGetValue(key, out var list) || !list.Remove(value))
        {
            return false;
        }

        if (list.Count == 0)
        {
            RemoveKey(map, key);
        }

        return true;
    }

    public static bool RemoveKey<T, K>(IDictionary<T, List<K>> map, T key)
        where T : notnull
    {
        if (!map.TryGetValue(key, out var list))
        {
            return false;
        }

        map.Remove(key);
        list.Clear();
        MonoPool.Instance.Recycle(list);
        return true;
    }
}
