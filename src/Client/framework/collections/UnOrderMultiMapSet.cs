namespace Orv;

/// <summary>Keys in no order, each with a set of values.</summary>
public class UnOrderMultiMapSet<T, K> : Dictionary<T, HashSet<K>>
    where T : notnull
{
    /// <summary>
    /// The live set of the key; a new empty one, which the map does not keep, for a key that is not there.
    /// </summary>
    public new HashSet<K> this[T t] => TryGetValue(t, out var set) ? set : [];

    /// <summary>The number of values over all keys.</summary>
    public new int Count => Values.Sum(static set => set.Count);

    public Dictionary<T, HashSet<K>> GetDictionary() => this;

    public void Add(T t, K k) => ValueSets.Include(this, t, k);

    public bool Remove(T t, K k) => ValueSets.RemoveValue(this, t, k);

    public bool Contains(T t, K k) => TryGetValue(t, out var set) && set.Contains(k);
}
