namespace Orv;

/// <summary>
/// A node of the framework's tree: data without behaviour, which lives in system classes. It hangs below its parent
/// either as a child, found by id, or as a component, found by its exact class. The tree's root is a
/// <see cref="Scene"/>, the domain of all below it. Disposing an entity disposes all it holds. Main thread only.
/// </summary>
public abstract partial class Entity : DisposeObject
{
    private EntityStatus status;

    /// <summary>
    /// Unique in the process while the entity lives; 0 before it first has a domain and after its end.
    /// </summary>
    public long InstanceId { get; private protected set; }

    /// <summary>The instance id under which the event system knows the entity now, or 0.</summary>
    internal long RegisteredId { get; private set; }

    /// <summary>The key among the parent's children; a component has its owner's.</summary>
    public long Id { get; set; }

    /// <summary>
    /// A switch for the systems of the battle; the framework only sets it, at the start and at the end.
    /// </summary>
    public bool IsEnabled { get; set; } = true;

    public bool IsDisposed => InstanceId == 0;

    public bool IsFromPool
    {
        get => Has(EntityStatus.IsFromPool);
        set => Set(EntityStatus.IsFromPool, value);
    }

    /// <summary>Whether the event system knows the entity, and runs the systems of its class.</summary>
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

    /// <summary>Set when the entity was made here, not read from storage.</summary>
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
