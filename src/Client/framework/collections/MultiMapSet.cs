namespace Orv;

/// <summary>Sorted dictionary with a set of values per key.</summary>
public class MultiMapSet<T, K> : SortedDictionary<T, HashSet<K>>
    where T : notnull
{
    private readonly HashSet<K> Empty = [];

    /// <summary>
    /// The set of a key, not a copy: don't modify it. Returns a shared empty set if the key doesn't exist.
    /// </summary>
    public new HashSet<K> this[T t] => TryGetValue(t, out var set) ? set : Empty;

    public void Add(T t, K k) => ValueSets.Include(this, t, k);

    public bool Remove(T t, K k) => ValueSets.RemoveValue(this, t, k);

    public K[] GetAll(T t) => [.. this[t]];

    public K? GetOne(T t) => this[t].FirstOrDefault();

    public bool Contains(T t, K k) => this[t].Contains(k);
}
