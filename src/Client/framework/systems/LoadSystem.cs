namespace Orv;

public interface ILoadSystem : IEntitySystem;

/// <summary>
/// Runs after the classes were reloaded, for every entity of this class. The class must implement <see cref="ILoad"/>.
/// </summary>
public abstract class LoadSystem<T> : EntitySystemBase<T, ILoadSystem>, ILoadSystem
    where T : Entity
{
    public void Run(object o) => Load((T)o);

    protected abstract void Load(T self);
}
