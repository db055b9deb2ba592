namespace Orv;

/// <summary>Dictionary that finds values by key and keys by value. Ignores null keys and values.</summary>
public class DoubleMap<K, V>(int capacity = 0)
    where K : notnull
    where V : notnull
{
    private readonly Dictionary<K, V> valuesByKey = new(capacity);
    private readonly Dictionary<V, K> keysByValue = new(capacity);

    /// <summary>All keys, as a new list.</summary>
    public List<K> Keys => [.. valuesByKey.Keys];

    /// <summary>All values, as a new list.</summary>
    public List<V> Values => [.. keysByValue.Keys];

    public void ForEach(Action<K, V>? action)
    {
        if (action == null)
        {
            return;
        }

        foreach (var (key, value) in valuesByKey)
        {
            action(key, value);
        }
    }

    /// <summary>Adds a pair, unless its key or value already exists.</summary>
    public void Add(K? key, V? value)
    {
        if (key != null && value != null && !valuesByKey.ContainsKey(key) && !keysByValue.ContainsKey(value))
        {
            valuesByKey.Add(key, value);
            keysByValue.Add(value, key);
        }
    }

    public V? GetValueByKey(K? key) => key == null ? default : valuesByKey.GetValueOrDefault(key);

    public K? GetKeyByValue(V? value) => value == null ? default : keysByValue.GetValueOrDefault(value);

    public void RemoveByKey(K? key)
    {
        if (key != null && valuesByKey.Remove(key, out var value))
        {
            keysByValue.Remove(value);
        }
    }

    public void RemoveByValue(V? value)
    {
        if (value != null && keysByValue.Remove(value, out var key))
        {
            valuesByKey.Remove(key);
        }
    }

    public void Clear()
    {
        valuesByKey.Clear();
        keysByValue.Clear();
    }

    public bool ContainsKey(K? key) => key != null && valuesByKey.ContainsKey(key);

    public bool ContainsValue(V? value) => value != null && keysByValue.ContainsKey(value);

    /// <summary>Returns true if both the key and the value exist, even if they don't belong to the same pair.</summary>
    public bool Contains(K? key, V? value) => ContainsKey(key) && ContainsValue(value);
}
