namespace Orv;

/// <summary>
/// Node of the entity tree. Contains only data; behaviour is in system classes. An entity is attached to its parent as a
/// child (found by id) or as a component (found by exact type). The root of the tree is a <see cref="Scene"/>, which is the
/// domain of everything below it. Disposing an entity also disposes its children and components. Main thread only.
/// </summary>
public abstract partial class Entity : DisposeObject
{
    private EntityStatus status;

    /// <summary>Unique id in this process. 0 before the entity has a domain and after it is disposed.</summary>
    public long InstanceId { get; private protected set; }

    /// <summary>Instance id under which the entity is registered in <see cref="EventSystem"/>; 0 if it isn't.</summary>
    internal long RegisteredId { get; private set; }

    /// <summary>Id of the entity among its parent's children. Components have the id of their owner.</summary>
    public long Id { get; set; }

    /// <summary>
    /// Enables the entity for battle systems. The framework doesn't check it, but sets it to true at creation and false
    /// when disposed.
    /// </summary>
    public bool IsEnabled { get; set; } = true;

    public bool IsDisposed => InstanceId == 0;

    public bool IsFromPool
    {
        get => Has(EntityStatus.IsFromPool);
        set => Set(EntityStatus.IsFromPool, value);
    }

    /// <summary>True if the entity is registered in <see cref="EventSystem"/>, which runs its systems.</summary>
    public bool IsRegister
    {
        get => Has(EntityStatus.IsRegister);
        set
        {
            if (IsRegister != value)
            {
                Set(EntityStatus.IsRegister, value);
                RegisteredId = value ? InstanceId : 0;
                EventSystem.Instance.RegisterSystem(this, value);
            }
        }
    }

    public bool IsComponent
    {
        get => Has(EntityStatus.IsComponent);
        set => Set(EntityStatus.IsComponent, value);
    }

    /// <summary>True if the entity was created by code, false if it was loaded from storage.</summary>
    public bool IsCreated
    {
        get => Has(EntityStatus.IsCreated);
        set => Set(EntityStatus.IsCreated, value);
    }

    public bool IsNew
    {
        get => Has(EntityStatus.IsNew);
        set => Set(EntityStatus.IsNew, value);
    }

    private bool Has(EntityStatus flag) => (status & flag) != 0;

    private void Set(EntityStatus flag, bool value) => status = value ? status | flag : status & ~flag;
}
