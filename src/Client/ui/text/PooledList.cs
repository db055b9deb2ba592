namespace CustomText;

/// <summary>List that keeps its elements when it is cleared, and reuses them.</summary>
internal sealed class PooledList<T> where T : new()
{
    private readonly List<T> items = [];

    public int Count { get; private set; }

    public T this[int index] => items[index];

    public void Clear() => Count = 0;

    /// <summary>Adds an element. It may still contain old values.</summary>
    public T Add()
    {
        if (Count == items.Count)
        {
            items.Add(new T());
        }

        return items[Count++];
    }
}
