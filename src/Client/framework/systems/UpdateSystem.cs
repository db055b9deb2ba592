namespace Orv;

public interface IUpdateSystem : IEntitySystem;

/// <summary>Runs once per frame for every entity of this class. The class must implement <see cref="IUpdate"/>.</summary>
public abstract class UpdateSystem<T> : EntitySystemBase<T, IUpdateSystem>, IUpdateSystem
    where T : Entity
{
    public void Run(object o) => Update((T)o);

    protected abstract void Update(T self);
}
