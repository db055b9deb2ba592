namespace CustomText;

/// <summary>A list that keeps its records when it is emptied, and hands them out again.</summary>
internal sealed class ReusedList<T> where T : new()
{
    private readonly List<T> records = [];

    public int Count { get; private set; }

    public T this[int index] => records[index];

    public void Clear() => Count = 0;

    /// <summary>The next record, with whatever it held before.</summary>
    public T Add()
    {
        if (Count == records.Count)
        {
            records.Add(new T());
        }

        return records[Count++];
    }
}
