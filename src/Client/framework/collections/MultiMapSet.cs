namespace Orv;

/// <summary>Sorted dictionary with a set of values per key.</summary>
public class MultiMapSet<TKey, TValue> : SortedDictionary<TKey, HashSet<TValue>>
    where TKey : notnull
{
    private readonly HashSet<TValue> Empty = [];

    /// <summary>
    /// The set of a key, not a copy: don't modify it. Returns a shared empty set if the key doesn't exist.
    /// </summary>
    public new HashSet<TValue> this[TKey key] => TryGetValue(key, out var set) ? set : Empty;

    public void Add(TKey key, TValue value) => ValueSets.Include(this, key, value);

    public bool Remove(TKey key, TValue value) => ValueSets.RemoveValue(this, key, value);

    public TValue[] GetAll(TKey key) => [.. this[key]];

    public TValue? GetOne(TKey key) => this[key].FirstOrDefault();

    public bool Contains(TKey key, TValue value) => this[key].Contains(value);
}
