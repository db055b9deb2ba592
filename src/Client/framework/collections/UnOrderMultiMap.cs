namespace Orv;

/// <summary>Unsorted dictionary with a list of values per key, in the order in which they were added.</summary>
public class UnOrderMultiMap<T, K> : Dictionary<T, List<K>>
    where T : notnull
{
    private readonly List<K> Empty = [];

    /// <inheritdoc cref="MultiMap{T, K}.this"/>
    public new List<K> this[T t] => TryGetValue(t, out var list) ? list : Empty;

    public void Add(T t, K k) => ValueLists.Append(this, t, k);

    /// <inheritdoc cref="MultiMap{T, K}.Remove(T, K)"/>
    public bool Remove(T t, K k) => ValueLists.RemoveValue(this, t, k);

    public new bool Remove(T t) => ValueLists.RemoveKey(this, t);

    public K[] GetAll(T t) => [.. this[t]];

    public K? GetOne(T t) => this[t].FirstOrDefault();

    public bool Contains(T t, K k) => this[t].Contains(k);
}
