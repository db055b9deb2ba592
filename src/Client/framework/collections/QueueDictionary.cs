namespace Orv;

/// <summary>Queue whose entries can also be found by key. Keys are unique.</summary>
public class QueueDictionary<T, K>
    where T : notnull
{
    private readonly List<T> list = [];
    private readonly Dictionary<T, K> dictionary = [];

    public int Count => list.Count;

    /// <summary>The oldest key. Throws if the queue is empty.</summary>
    public T FirstKey => list[0];

    public K FirstValue => dictionary[FirstKey];

    public K this[T t] => dictionary[t];

    public void Enqueue(T t, K k)
    {
        dictionary.Add(t, k);
        list.Add(t);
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
        list.Remove(t);
        dictionary.Remove(t);
    }

    public bool ContainsKey(T t) => dictionary.ContainsKey(t);

    public void Clear()
    {
        list.Clear();
        dictionary.Clear();
    }
}
