namespace Orv;

public interface IFixedUpdateSystem : IEntitySystem;

/// <summary>
/// Runs once per logic step for every entity of this class. The class must implement <see cref="IFixedUpdate"/>.
/// </summary>
public abstract class FixedUpdateSystem<T> : EntitySystemBase<T, IFixedUpdateSystem>, IFixedUpdateSystem
    where T : Entity
{
    public void Run(object o) => FixedUpdate((T)o);

    protected abstract void FixedUpdate(T self);
}
