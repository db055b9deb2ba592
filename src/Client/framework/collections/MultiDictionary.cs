namespace Orv;

/// <summary>Dictionary of dictionaries. Outer keys are removed when their inner dictionary becomes empty.</summary>
public class MultiDictionary<TKey, TInnerKey, TValue> : Dictionary<TKey, Dictionary<TInnerKey, TValue>>
    where TKey : notnull
    where TInnerKey : notnull
{
    public bool TryGetDic(TKey key, out Dictionary<TInnerKey, TValue>? inner) => TryGetValue(key, out inner);

    public bool TryGetValue(TKey key, TInnerKey innerKey, out TValue? value)
    {
        value = default;
        return TryGetValue(key, out var inner) && inner.TryGetValue(innerKey, out value);
    }

    /// <summary>Adds a value to the inner dictionary of a key. Throws if the inner key already exists.</summary>
    public void Add(TKey key, TInnerKey innerKey, TValue value)
    {
        if (!TryGetValue(key, out var inner))
        {
            Add(key, inner = []);
        }

        inner.Add(innerKey, value);
    }

    public bool Remove(TKey key, TInnerKey innerKey)
    {
        if (!TryGetValue(key, out var inner) || !inner.Remove(innerKey))
        {
            return false;
        }

        if (inner.Count == 0)
        {
            Remove(key);
        }

        return true;
    }

    public bool ContainSubKey(TKey key, TInnerKey innerKey) => TryGetValue(key, out var inner) && inner.ContainsKey(innerKey);

    /// <summary>
    /// Returns true if the inner dictionary contains the key and the value, even if they don't belong together.
    /// </summary>
    public bool ContainValue(TKey key, TInnerKey innerKey, TValue value) =>
        TryGetValue(key, out var inner) && inner.ContainsKey(innerKey) && inner.ContainsValue(value);
}
