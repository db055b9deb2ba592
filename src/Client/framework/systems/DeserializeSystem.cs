namespace Orv;

public interface IDeserializeSystem : IEntitySystem;

/// <summary>Runs when an entity that was loaded from storage is added to a scene.</summary>
public abstract class DeserializeSystem<T> : EntitySystemBase<T, IDeserializeSystem>, IDeserializeSystem
    where T : Entity
{
    public void Run(object o) => Deserialize((T)o);

    protected abstract void Deserialize(T self);
}
