namespace Orv;

/// <summary>A pooled set for passing use: take it with <see cref="Create"/>, give it back once with "using".</summary>
public sealed class HashSetComponent<T> : HashSet<T>, IDisposable
{
    public static HashSetComponent<T> Create() => MonoPool.Instance.Fetch<HashSetComponent<T>>();

    public void Dispose()
    {
        Clear();
        MonoPool.Instance.Recycle(this);
    }
}
