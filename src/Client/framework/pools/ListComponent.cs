namespace Orv;

/// <summary>A pooled list for passing use: take it with <see cref="Create"/>, give it back once with "using".</summary>
public sealed class ListComponent<T> : List<T>, IDisposable
{
    public static ListComponent<T> Create() => MonoPool.Instance.Fetch<ListComponent<T>>();

    public void Dispose()
    {
        Clear();
        MonoPool.Instance.Recycle(this);
    }
}
