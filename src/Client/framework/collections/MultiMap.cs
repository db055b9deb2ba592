namespace Orv;

/// <summary>
/// Keys in ascending order, each with its values in the order they were added. The sorted arrays behind it make a key
/// that comes and goes, as the timers' do, free of allocations; adding a low key to a very long map is slow.
/// </summary>
public class MultiMap<T, K> : SortedList<T, List<K>>
    where T : notnull
{
    private readonly List<K> Empty = [];

    /// <summary>The live list of the key, only to read; one shared empty list for a key that is not there.</summary>
    public new List<K> this[T t] => TryGetValue(t, out var list) ? list : Empty;

    public void Add(T t, K k) => ValueLists.Append(this, t, k);

    /// <summary>Removes the value's first occurrence, and the key with its last value.</summary>
    public bool Remove(T t, K k) => ValueLists.RemoveValue(this, t, k);

    public new bool Remove(T t) => ValueLists.RemoveKey(this, t);

    public K[] GetAll(T t) => [.. this[t]];

    public K? GetOne(T t) => this[t].FirstOrDefault();

    public bool Contains(T t, K k) => this[t].Contains(k);
}
