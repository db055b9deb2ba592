namespace Orv;

/// <summary>Queue whose entries can also be found by key. Keys are unique.</summary>
public class QueueDictionary<T, K>
    where T : notnull
{
    private readonly List<T> keys = [];
    private readonly Dictionary<T, K> valuesByKey = [];

    public int Count => keys.Count;

    /// <summary>The oldest key. Throws if the queue is empty.</summary>
    public T FirstKey => keys[0];

    public K FirstValue => valuesByKey[FirstKey];

    public K this[T t] => valuesByKey[t];

    public void Enqueue(T t, K k)
    {
        valuesByKey.Add(t, k);
        keys.Add(t);
    }

    /// <summary>Removes the oldest entry. Does nothing if the queue is empty.</summary>
    public void Dequeue()
    {
        if (Count > 0)
        {
            Remove(FirstKey);
        }
    }

    public void Remove(T t)
    {
        keys.Remove(t);
        valuesByKey.Remove(t);
    }

    public bool ContainsKey(T t) => valuesByKey.ContainsKey(t);

    public void Clear()
    {
        keys.Clear();
        valuesByKey.Clear();
    }
}
