namespace Orv;

/// <summary>Unsorted dictionary with a set of values per key.</summary>
public class UnOrderMultiMapSet<T, K> : Dictionary<T, HashSet<K>>
    where T : notnull
{
    /// <summary>
    /// The set of a key, not a copy. Returns a new empty set, which isn't added to the map, if the key doesn't exist.
    /// </summary>
    public new HashSet<K> this[T t] => TryGetValue(t, out var set) ? set : [];

    /// <summary>Number of values in all sets together.</summary>
    public new int Count => Values.Sum(static set => set.Count);

    public Dictionary<T, HashSet<K>> GetDictionary() => this;

    public void Add(T t, K k) => ValueSets.Include(this, t, k);

    public bool Remove(T t, K k) => ValueSets.RemoveValue(this, t, k);

    public bool Contains(T t, K k) => TryGetValue(t, out var set) && set.Contains(k);
}
