namespace Orv;

/// <summary>Dictionary that finds values by key and keys by value. Ignores null keys and values.</summary>
public class DoubleMap<K, V>(int capacity = 0)
    where K : notnull
    where V : notnull
{
    private readonly Dictionary<K, V> kv = new(capacity);
    private readonly Dictionary<V, K> vk = new(capacity);

    /// <summary>All keys, as a new list.</summary>
    public List<K> Keys => [.. kv.Keys];

    /// <summary>All values, as a new list.</summary>
    public List<V> Values => [.. vk.Keys];

    public void ForEach(Action<K, V>? action)
    {
        if (action == null)
        {
            return;
        }

        foreach (var (key, value) in kv)
        {
            action(key, value);
        }
    }

    /// <summary>Adds a pair, unless its key or value already exists.</summary>
    public void Add(K? key, V? value)
    {
        if (key != null && value != null && !kv.ContainsKey(key) && !vk.ContainsKey(value))
        {
            kv.Add(key, value);
            vk.Add(value, key);
        }
    }

    public V? GetValueByKey(K? key) => key == null ? default : kv.GetValueOrDefault(key);

    public K? GetKeyByValue(V? value) => value == null ? default : vk.GetValueOrDefault(value);

    public void RemoveByKey(K? key)
    {
        if (key != null && kv.Remove(key, out var value))
        {
            vk.Remove(value);
        }
    }

    public void RemoveByValue(V? value)
    {
        if (value != null && vk.Remove(value, out var key))
        {
            kv.Remove(key);
        }
    }

    public void Clear()
    {
        kv.Clear();
        vk.Clear();
    }

    public bool ContainsKey(K? key) => key != null && kv.ContainsKey(key);

    public bool ContainsValue(V? value) => value != null && vk.ContainsKey(value);

    /// <summary>Returns true if both the key and the value exist, even if they don't belong to the same pair.</summary>
    public bool Contains(K? key, V? value) => ContainsKey(key) && ContainsValue(value);
}
