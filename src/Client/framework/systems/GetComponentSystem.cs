namespace Orv;

public interface IGetComponentSystem : ISystemType
{
    void Run(object o, Entity component);
}

/// <summary>
/// Runs when a component of an entity of this class is requested. The class must implement <see cref="IGetComponent"/>.
/// </summary>
public abstract class GetComponentSystem<T> : EntitySystemBase<T, IGetComponentSystem>, IGetComponentSystem
    where T : Entity
{
    public void Run(object o, Entity component) => GetComponent((T)o, component);

    protected abstract void GetComponent(T self, Entity component);
}
