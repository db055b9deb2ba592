namespace Orv;

/// <summary>
/// Base of all system classes: the stateless behaviour of one entity class, of one kind. Every concrete one is made
/// once when the framework starts.
/// </summary>
[ObjectSystem]
public abstract class SystemOf<T, TKind> : ISystemType
    where T : Entity
{
    public Type Type() => typeof(T);

    public Type SystemType() => typeof(TKind);
}
