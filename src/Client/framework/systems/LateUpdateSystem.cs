namespace Orv;

public interface ILateUpdateSystem : IEntitySystem;

/// <summary>
/// Runs once per frame, after the updates, for every entity of this class. The class must implement
/// <see cref="ILateUpdate"/>.
/// </summary>
public abstract class LateUpdateSystem<T> : EntitySystemBase<T, ILateUpdateSystem>, ILateUpdateSystem
    where T : Entity
{
    public void Run(object o) => LateUpdate((T)o);

    protected abstract void LateUpdate(T self);
}
