namespace Orv;

public interface ILoadSystem : IEntitySystem;

/// <summary>Runs in a load pass for every entity of its class that is marked <see cref="ILoad"/>.</summary>
public abstract class LoadSystem<T> : SystemOf<T, ILoadSystem>, ILoadSystem
    where T : Entity
{
    public void Run(object o) => Load((T)o);

    protected abstract void Load(T self);
}
