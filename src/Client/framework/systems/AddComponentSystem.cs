namespace Orv;

public interface IAddComponentSystem : ISystemType
{
    void Run(object o, Entity component);
}

/// <summary>
/// Runs when a component is added to an entity of this class. The class must implement <see cref="IAddComponent"/>.
/// </summary>
public abstract class AddComponentSystem<T> : EntitySystemBase<T, IAddComponentSystem>, IAddComponentSystem
    where T : Entity
{
    public void Run(object o, Entity component) => AddComponent((T)o, component);

    protected abstract void AddComponent(T self, Entity component);
}
