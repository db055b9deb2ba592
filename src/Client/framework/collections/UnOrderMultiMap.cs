namespace Orv;

/// <summary>Unsorted dictionary with a list of values per key, in the order in which they were added.</summary>
public class UnOrderMultiMap<TKey, TValue> : Dictionary<TKey, List<TValue>>
    where TKey : notnull
{
    private readonly List<TValue> Empty = [];

    /// <inheritdoc cref="MultiMap{T, K}.this"/>
    public new List<TValue> this[TKey key] => TryGetValue(key, out var list) ? list : Empty;

    public void Add(TKey key, TValue value) => ValueLists.Append(this, key, value);

    /// <inheritdoc cref="MultiMap{T, K}.Remove(T, K)"/>
    public bool Remove(TKey key, TValue value) => ValueLists.RemoveValue(this, key, value);

    public new bool Remove(TKey key) => ValueLists.RemoveKey(this, key);

    public TValue[] GetAll(TKey key) => [.. this[key]];

    public TValue? GetOne(TKey key) => this[key].FirstOrDefault();

    public bool Contains(TKey key, TValue value) => this[key].Contains(value);
}
