namespace FleetClient;

/// <summary>What all small pools of a battle have in common. They are ready from the start and emptied with it.</summary>
/// <typeparam name="TPool">The pool itself.</typeparam>
/// <typeparam name="T">What it keeps.</typeparam>
public abstract class BattlePool<TPool, T> : BaseSingleton<TPool>
    where TPool : BattlePool<TPool, T>
    where T : class
{
    protected readonly ObjectPool<T, int> m_objectPool = new();

    public virtual void Init() => m_objectPool.Init(typeof(TPool).Name);

    public void Release(T? element) => m_objectPool.Release(element);

    public override void Destroy() => m_objectPool.Destroy();
}
