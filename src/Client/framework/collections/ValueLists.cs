namespace Orv;

/// <summary>
/// Shared code of the maps with value lists. Keys are removed when their list becomes empty. Lists are pooled in
/// <see cref="MonoPool"/>.
/// </summary>
internal static class ValueLists
{
    public static void Append<TKey, TValue>(IDictionary<TKey, List<TValue>> map, TKey key, TValue value)
        where TKey : notnull
    {
        if (!map.TryGetValue(key, out var list))
        {
            list = MonoPool.Instance.Fetch<List<TValue>>();
            list.Clear();
            map.Add(key, list);
        }

        list.Add(value);
    }

    public static bool RemoveValue<TKey, TValue>(IDictionary<TKey, List<TValue>> map, TKey key, TValue value)
        where TKey : notnull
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

    public static bool RemoveKey<TKey, TValue>(IDictionary<TKey, List<TValue>> map, TKey key)
        where TKey : notnull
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
