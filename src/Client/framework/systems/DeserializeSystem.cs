namespace Orv;

public interface IDeserializeSystem : IEntitySystem;

/// <summary>Runs when an entity that was read from storage first gets a domain.</summary>
public abstract class DeserializeSystem<T> : SystemOf<T, IDeserializeSystem>, IDeserializeSystem
    where T : Entity
{
    public void Run(object o) => Deserialize((T)o);

    protected abstract void Deserialize(T self);
}
