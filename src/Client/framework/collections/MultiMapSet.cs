namespace Orv;

/// <summary>Keys in ascending order, each with a set of values.</summary>
public class MultiMapSet<T, K> : SortedDictionary<T, HashSet<K>>
    where T : notnull
{
    private readonly HashSet<K> Empty = [];

    /// <summary>The live set of the key, only to read; one shared empty set for a key that is not there.</summary>
    public new HashSet<K> this[T t] => TryGetValue(t, out var set) ? set : Empty;

    public void Add(T t, K k) => ValueSets.Include(this, t, k);

    public bool Remove(T t, K k) => ValueSets.RemoveValue(this, t, k);

    public K[] GetAll(T t) => [.. this[t]];

    public K? GetOne(T t) => this[t].FirstOrDefault();

    public bool Contains(T t, K k) => this[t].Contains(k);
}
