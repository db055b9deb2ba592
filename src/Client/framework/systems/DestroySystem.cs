namespace Orv;

public interface IDestroySystem : IEntitySystem;

/// <summary>Runs when an entity of this class is disposed. The class must implement <see cref="IDestroy"/>.</summary>
public abstract class DestroySystem<T> : EntitySystemBase<T, IDestroySystem>, IDestroySystem
    where T : Entity
{
    public void Run(object o) => Destroy((T)o);

    protected abstract void Destroy(T self);
}
