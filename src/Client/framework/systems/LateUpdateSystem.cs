namespace Orv;

public interface ILateUpdateSystem : IEntitySystem;

/// <summary>
/// Runs once a frame, in its late part, for every entity of its class that is marked <see cref="ILateUpdate"/>.
/// </summary>
public abstract class LateUpdateSystem<T> : SystemOf<T, ILateUpdateSystem>, ILateUpdateSystem
    where T : Entity
{
    public void Run(object o) => LateUpdate((T)o);

    protected abstract void LateUpdate(T self);
}
