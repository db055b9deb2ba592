/*
 * Hands each entry of a collection to a callback on the calling thread. MultiMap is walked by
 * index, the other collections by their enumerators, and the ForEachFunc variants can stop early.
 */
namespace Orv;

/// <summary>Iterates over collections without allocating an enumerator. Don't modify the collection meanwhile.</summary>
public static class ForeachHelper
{
    public static void ForEach<T, K>(this MultiMap<T, K> self, Action<T, List<K>> action)
        where T : notnull
    {
        // Indexes follow ascending key order. Removing a key in the callback raises no error but
        // skips an entry: with keys 1, 2, 3, removing 1 at index 0 shifts 2 there, and index 1
        // then yields 3.
        for (var i = 0; i < self.Count; i++)
        {
            // Passes the map's own list, which is cleared and pooled once its key is removed, so
            // the callback must not keep it.
            action(self.GetKeyAtIndex(i), self.GetValueAtIndex(i));
        }
    }

    /// <summary>Visits the keys in ascending order until the callback returns false.</summary>
    public static void ForEachFunc<T, K>(this MultiMap<T, K> self, Func<T, List<K>, bool> shouldContinue)
        where T : notnull
    {
        for (var i = 0; i < self.Count; i++)
        {
            if (!shouldContinue(self.GetKeyAtIndex(i), self.GetValueAtIndex(i)))
            {
                return;
            }
        }
    }

    public static void ForEach<T, K>(this UnOrderMultiMap<T, K> self, Action<T, List<K>> action)
        where T : notnull => Foreach(self, action);

    /// <summary>Visits the keys until the callback returns false.</summary>
    public static void ForEachFunc<T, K>(this UnOrderMultiMap<T, K> self, Func<T, List<K>, bool> shouldContinue)
        where T : notnull
    {
        // Unlike the indexed loops, this throws on the next step if the callback adds a key.
        foreach (var (key, list) in self)
        {
            if (!shouldContinue(key, list))
            {
                return;
            }
        }
    }

    public static void Foreach<T, K>(this Dictionary<T, K> self, Action<T, K> action)
        where T : notnull
    {
        foreach (var (key, value) in self)
        {
            action(key, value);
        }
    }

    public static void Foreach<T, K>(this SortedDictionary<T, K> self, Action<T, K> action)
        where T : notnull
    {
        foreach (var (key, value) in self)
        {
            action(key, value);
        }
    }

    public static void Foreach<T>(this HashSet<T> self, Action<T> action)
    {
        foreach (var item in self)
        {
            action(item);
        }
    }
}
