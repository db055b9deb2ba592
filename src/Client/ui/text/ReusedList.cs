namespace CustomText;

/// <summary>List that keeps its elements when it is cleared, and reuses them.</summary>
internal sealed class ReusedList<T> where T : new()
{
    private readonly List<T> records = [];

    public int Count { get; private set; }

    public T this[int index] => records[index];

    public void Clear() => Count = 0;

    /// <summary>Adds an element. It may still contain old values.</summary>
    public T Add()
    {
        if (Count == records.Count)
        {
            records.Add(new T());
        }

        return records[Count++];
    }
}
