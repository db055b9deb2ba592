namespace Orv;

/// <summary>
/// Sorted dictionary with a list of values per key, in the order in which they were added. Based on sorted arrays, so
/// adding and removing keys doesn't allocate, as timers do constantly. Inserting a low key into a very large map is slow.
/// </summary>
public class MultiMap<TKey, TValue> : SortedList<TKey, List<TValue>>
    where TKey : notnull
{
    private readonly List<TValue> Empty = [];

    /// <summary>
    /// The list of a key, not a copy: don't modify it. Returns a shared empty list if the key doesn't exist.
    /// </summary>
    public new List<TValue> this[TKey key] => TryGetValue(key, out var list) ? list : Empty;

    public void Add(TKey key, TValue value) => ValueLists.Append(this, key, value);

    /// <summary>Removes the first occurrence of a value. Removes the key with its last value.</summary>
    public bool Remove(TKey key, TValue value) => ValueLists.RemoveValue(this, key, value);

    public new bool Remove(TKey key) => ValueLists.RemoveKey(this, key);

    public TValue[] GetAll(TKey key) => [.. this[key]];

    public TValue? GetOne(TKey key) => this[key].FirstOrDefault();

    public bool Contains(TKey key, TValue value) => this[key].Contains(value);
}
