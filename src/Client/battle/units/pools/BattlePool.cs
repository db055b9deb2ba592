namespace FleetClient;

/// <summary>Base class of simple object pools that exist during a battle.</summary>
/// <typeparam name="TPool">The pool class itself.</typeparam>
/// <typeparam name="T">Type of the pooled objects.</typeparam>
public abstract class BattlePool<TPool, T> : BaseSingleton<TPool>
    where TPool : BattlePool<TPool, T>
    where T : class
{
    protected readonly ObjectPool<T, int> m_objectPool = new();

    public virtual void Init() => m_objectPool.Init(typeof(TPool).Name);

    public void Release(T? element) => m_objectPool.Release(element);

    public override void Destroy() => m_objectPool.Destroy();
}
