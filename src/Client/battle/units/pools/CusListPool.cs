/*
 * Wraps an object pool of lists that each owner creates, keeps and destroys for itself, instead of
 * reaching it through a shared instance.
 */
namespace FleetClient;

/// <summary>Pool of lists. Returned lists are not cleared.</summary>
public sealed class CusListPool<T>
{
    private readonly ObjectPool<List<T>, int> objectPool = new();

    public CusListPool() => objectPool.Init($"{nameof(CusListPool<T>)}<{typeof(T).Name}>");

    public List<T> Get(int capacity)
    {
        var list = objectPool.Get(0);
        // Only ever grows the list, so a reused one keeps a larger capacity.
        list.EnsureCapacity(capacity);
        return list;
    }

    public void Release(List<T>? list) => objectPool.Release(list);

    public void Destroy() => objectPool.Destroy();
}
