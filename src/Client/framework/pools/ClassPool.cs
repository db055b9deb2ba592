namespace Orv;

/// <summary>
/// Keeps idle objects by their exact class, oldest out first, without a limit. Whoever gives an object back has
/// cleared it, and does so once. Main thread only.
/// </summary>
public abstract class ClassPool<T>
    where T : class
{
    private readonly Dictionary<Type, Queue<T>> pool = [];

    /// <summary>An idle object of exactly this class, or a new one from its parameterless constructor.</summary>
    public T Fetch(Type type) => pool.TryGetValue(type, out var idle) && idle.TryDequeue(out var found)
        ? found
        : (T)Activator.CreateInstance(type)!;

    public virtual void Recycle(T item)
    {
        var type = item.GetType();
        if (!pool.TryGetValue(type, out var idle))
        {
            pool.Add(type, idle = new Queue<T>());
        }

        idle.Enqueue(item);
    }

    protected void Forget() => pool.Clear();
}
