namespace Orv;

/// <summary>
/// Object pool, separated by exact type and without a size limit. Reuses the most recently returned objects first, so that
/// after a peak only a few keep growing their internal lists. Clear objects before returning them, and return them only
/// once. Main thread only.
/// </summary>
public abstract class ClassPool<T>
    where T : class
{
    private readonly Dictionary<Type, Stack<T>> unusedByType = [];

    /// <summary>Returns a pooled object of exactly this type, or creates one with its parameterless constructor.</summary>
    public T Fetch(Type type) => unusedByType.TryGetValue(type, out var unusedItems) && unusedItems.TryPop(out var item)
        ? item
        : (T)Activator.CreateInstance(type)!;

    public virtual void Recycle(T item)
    {
        var type = item.GetType();
        if (!unusedByType.TryGetValue(type, out var unusedItems))
        {
            unusedByType.Add(type, unusedItems = new Stack<T>());
        }

        unusedItems.Push(item);
    }

    protected void Clear() => unusedByType.Clear();
}
