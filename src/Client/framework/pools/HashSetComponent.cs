namespace Orv;

/// <summary>
/// Pooled set for temporary use. Call <see cref="Create"/> in a "using" statement, which returns it to the pool.
/// </summary>
public sealed class HashSetComponent<T> : HashSet<T>, IDisposable
{
    public static HashSetComponent<T> Create() => MonoPool.Instance.Fetch<HashSetComponent<T>>();

    public void Dispose()
    {
        Clear();
        MonoPool.Instance.Recycle(this);
    }
}
