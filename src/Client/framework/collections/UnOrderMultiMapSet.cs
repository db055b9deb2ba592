namespace Orv;

/// <summary>Unsorted dictionary with a set of values per key.</summary>
public class UnOrderMultiMapSet<TKey, TValue> : Dictionary<TKey, HashSet<TValue>>
    where TKey : notnull
{
    /// <summary>
    /// The set of a key, not a copy. Returns a new empty set, which isn't added to the map, if the key doesn't exist.
    /// </summary>
    public new HashSet<TValue> this[TKey key] => TryGetValue(key, out var set) ? set : [];

    /// <summary>Number of values in all sets together.</summary>
    public new int Count => Values.Sum(static set => set.Count);

    public Dictionary<TKey, HashSet<TValue>> GetDictionary() => this;

    public void Add(TKey key, TValue value) => ValueSets.Include(this, key, value);

    public bool Remove(TKey key, TValue value) => ValueSets.RemoveValue(this, key, value);

    public bool Contains(TKey key, TValue value) => TryGetValue(key, out var set) && set.Contains(value);
}
