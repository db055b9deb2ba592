namespace Orv;

/// <summary>
/// Pooled list for temporary use. Call <see cref="Create"/> in a "using" statement, which returns it to the pool.
/// </summary>
public sealed class ListComponent<T> : List<T>, IDisposable
{
    public static ListComponent<T> Create() => MonoPool.Instance.Fetch<ListComponent<T>>();

    public void Dispose()
    {
        Clear();
        MonoPool.Instance.Recycle(this);
    }
}
