namespace Orv;

/// <summary>
/// Base class of all systems: stateless code for one class of entities. One instance of each system is created when the
/// framework starts.
/// </summary>
[ObjectSystem]
public abstract class EntitySystemBase<T, TKind> : ISystemType
    where T : Entity
{
    public Type Type() => typeof(T);

    public Type SystemType() => typeof(TKind);
}
