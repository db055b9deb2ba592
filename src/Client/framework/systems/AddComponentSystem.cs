namespace Orv;

public interface IAddComponentSystem : ISystemType
{
    void Run(object o, Entity component);
}

/// <summary>Runs when an entity of its class that is marked <see cref="IAddComponent"/> gets a component.</summary>
public abstract class AddComponentSystem<T> : SystemOf<T, IAddComponentSystem>, IAddComponentSystem
    where T : Entity
{
    public void Run(object o, Entity component) => AddComponent((T)o, component);

    protected abstract void AddComponent(T self, Entity component);
}
