namespace FleetClient;

/// <summary>Lists, with whatever their last user has left in them.</summary>
public sealed class CusListPool<T>
{
    private readonly ObjectPool<List<T>, int> m_objectPool = new();

    public CusListPool() => m_objectPool.Init($"{nameof(CusListPool<T>)}<{typeof(T).Name}>");

    public List<T> Get(int capacity)
    {
        var list = m_objectPool.Get(0);
        list.EnsureCapacity(capacity);
        return list;
    }

    public void Release(List<T>? list) => m_objectPool.Release(list);

    public void Destroy() => m_objectPool.Destroy();
}
