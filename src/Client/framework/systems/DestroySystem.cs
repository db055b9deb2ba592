namespace Orv;

public interface IDestroySystem : IEntitySystem;

/// <summary>Runs when an entity of its class ends that is marked <see cref="IDestroy"/>.</summary>
public abstract class DestroySystem<T> : SystemOf<T, IDestroySystem>, IDestroySystem
    where T : Entity
{
    public void Run(object o) => Destroy((T)o);

    protected abstract void Destroy(T self);
}
