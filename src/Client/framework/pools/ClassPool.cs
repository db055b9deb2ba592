namespace Orv;

/// <summary>
/// Keeps idle objects by their exact class, without a limit. The latest comes out first, so that after a peak only few go
/// on growing their own lists. Whoever gives an object back has cleared it, and does so once. Main thread only.
/// </summary>
public abstract class ClassPool<T>
    where T : class
{
    private readonly Dictionary<Type, Stack<T>> pool = [];

    /// <summary>An idle object of exactly this class, or a new one from its parameterless constructor.</summary>
    public T Fetch(Type type) => pool.TryGetValue(type, out var idle) && idle.TryPop(out var found)
        ? found
        : (T)Activator.CreateInstance(type)!;

    public virtual void Recycle(T item)
    {
        var type = item.GetType();
        if (!pool.TryGetValue(type, out var idle))
        {
            pool.Add(type, idle = new Stack<T>());
        }

        idle.Push(item);
    }

    protected void Forget() => pool.Clear();
}
