namespace Orv;

/// <summary>Queue whose entries can also be found by key. Keys are unique.</summary>
public class QueueDictionary<TKey, TValue>
    where TKey : notnull
{
    private readonly List<TKey> keys = [];
    private readonly Dictionary<TKey, TValue> valuesByKey = [];

    public int Count => keys.Count;

    /// <summary>The oldest key. Throws if the queue is empty.</summary>
    public TKey FirstKey => keys[0];

    public TValue FirstValue => valuesByKey[FirstKey];

    public TValue this[TKey key] => valuesByKey[key];

    public void Enqueue(TKey key, TValue value)
    {
        valuesByKey.Add(key, value);
        keys.Add(key);
    }

    /// <summary>Removes the oldest entry. Does nothing if the queue is empty.</summary>
    public void Dequeue()
    {
        if (Count > 0)
        {
            Remove(FirstKey);
        }
    }

    public void Remove(TKey key)
    {
        keys.Remove(key);
        valuesByKey.Remove(key);
    }

    public bool ContainsKey(TKey key) => valuesByKey.ContainsKey(key);

    public void Clear()
    {
        keys.Clear();
        valuesByKey.Clear();
    }
}
