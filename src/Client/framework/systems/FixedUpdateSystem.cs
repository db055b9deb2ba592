namespace Orv;

public interface IFixedUpdateSystem : IEntitySystem;

/// <summary>Runs once a logic step for every entity of its class that is marked <see cref="IFixedUpdate"/>.</summary>
public abstract class FixedUpdateSystem<T> : SystemOf<T, IFixedUpdateSystem>, IFixedUpdateSystem
    where T : Entity
{
    public void Run(object o) => FixedUpdate((T)o);

    protected abstract void FixedUpdate(T self);
}
