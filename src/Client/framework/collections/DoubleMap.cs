namespace Orv;

/// <summary>Dictionary that finds values by key and keys by value. Ignores null keys and values.</summary>
public class DoubleMap<TKey, TValue>(int capacity = 0)
    where TKey : notnull
    where TValue : notnull
{
    private readonly Dictionary<TKey, TValue> valuesByKey = new(capacity);
    private readonly Dictionary<TValue, TKey> keysByValue = new(capacity);

    /// <summary>All keys, as a new list.</summary>
    public List<TKey> Keys => [.. valuesByKey.Keys];

    /// <summary>All values, as a new list.</summary>
    public List<TValue> Values => [.. keysByValue.Keys];

    public void ForEach(Action<TKey, TValue>? action)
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
    public void Add(TKey? key, TValue? value)
    {
        if (key != null && value != null && !valuesByKey.ContainsKey(key) && !keysByValue.ContainsKey(value))
        {
            valuesByKey.Add(key, value);
            keysByValue.Add(value, key);
        }
    }

    public TValue? GetValueByKey(TKey? key) => key == null ? default : valuesByKey.GetValueOrDefault(key);

    public TKey? GetKeyByValue(TValue? value) => value == null ? default : keysByValue.GetValueOrDefault(value);

    public void RemoveByKey(TKey? key)
    {
        if (key != null && valuesByKey.Remove(key, out var value))
        {
            keysByValue.Remove(value);
        }
    }

    public void RemoveByValue(TValue? value)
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

    public bool ContainsKey(TKey? key) => key != null && valuesByKey.ContainsKey(key);

    public bool ContainsValue(TValue? value) => value != null && keysByValue.ContainsKey(value);

    /// <summary>Returns true if both the key and the value exist, even if they don't belong to the same pair.</summary>
    public bool Contains(TKey? key, TValue? value) => ContainsKey(key) && ContainsValue(value);
}
