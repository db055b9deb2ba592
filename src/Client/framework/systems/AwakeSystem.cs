namespace Orv;

public interface IAwakeSystem : IEntitySystem;

public interface IAwakeSystem<A> : ISystemType
{
    void Run(object o, A a);
}

public interface IAwakeSystem<A, B> : ISystemType
{
    void Run(object o, A a, B b);
}

public interface IAwakeSystem<A, B, C> : ISystemType
{
    void Run(object o, A a, B b, C c);
}

public interface IAwakeSystem<A, B, C, D> : ISystemType
{
    void Run(object o, A a, B b, C c, D d);
}

/// <summary>
/// Runs after an entity of this class was created and attached. The variants with parameters run only if the types of the
/// arguments match exactly. If no system matches, nothing happens and no error is logged.
/// </summary>
public abstract class AwakeSystem<T> : EntitySystemBase<T, IAwakeSystem>, IAwakeSystem
    where T : Entity
{
    public void Run(object o) => Awake((T)o);

    protected abstract void Awake(T self);
}

/// <inheritdoc cref="AwakeSystem{T}"/>
public abstract class AwakeSystem<T, A> : EntitySystemBase<T, IAwakeSystem<A>>, IAwakeSystem<A>
    where T : Entity
{
    public void Run(object o, A a) => Awake((T)o, a);

    protected abstract void Awake(T self, A a);
}

/// <inheritdoc cref="AwakeSystem{T}"/>
public abstract class AwakeSystem<T, A, B> : EntitySystemBase<T, IAwakeSystem<A, B>>, IAwakeSystem<A, B>
    where T : Entity
{
    public void Run(object o, A a, B b) => Awake((T)o, a, b);

    protected abstract void Awake(T self, A a, B b);
}

/// <inheritdoc cref="AwakeSystem{T}"/>
public abstract class AwakeSystem<T, A, B, C> : EntitySystemBase<T, IAwakeSystem<A, B, C>>, IAwakeSystem<A, B, C>
    where T : Entity
{
    public void Run(object o, A a, B b, C c) => Awake((T)o, a, b, c);

    protected abstract void Awake(T self, A a, B b, C c);
}

/// <inheritdoc cref="AwakeSystem{T}"/>
public abstract class AwakeSystem<T, A, B, C, D> : EntitySystemBase<T, IAwakeSystem<A, B, C, D>>, IAwakeSystem<A, B, C, D>
    where T : Entity
{
    public void Run(object o, A a, B b, C c, D d) => Awake((T)o, a, b, c, d);

    protected abstract void Awake(T self, A a, B b, C c, D d);
}
