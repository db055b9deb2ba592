namespace Orv;

/// <summary>
/// Sorted dictionary with a list of values per key, in the order in which they were added. Based on sorted arrays, so
/// adding and removing keys doesn't allocate, as timers do constantly. Inserting a low key into a very large map is slow.
/// </summary>
public class MultiMap<T, K> : SortedList<T, List<K>>
    where T : notnull
{
    private readonly List<K> Empty = [];

    /// <summary>
    /// The list of a key, not a copy: don't modify it. Returns a shared empty list if the key doesn't exist.
    /// </summary>
    public new List<K> this[T t] => TryGetValue(t, out var list) ? list : Empty;

    public void Add(T t, K k) => ValueLists.Append(this, t, k);

    /// <summary>Removes the first occurrence of a value. Removes the key with its last value.</summary>
    public bool Remove(T t, K k) => ValueLists.RemoveValue(this, t, k);

    public new bool Remove(T t) => ValueLists.RemoveKey(this, t);

    public K[] GetAll(T t) => [.. this[t]];

    public K? GetOne(T t) => this[t].FirstOrDefault();

    public bool Contains(T t, K k) => this[t].Contains(k);
}
