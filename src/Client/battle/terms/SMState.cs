namespace FleetClient;

/// <summary>
/// Base class of states for a <see cref="StateMachine{TOwner,TId}"/>. The machine reuses its state objects.
/// </summary>
public abstract class SMState<TOwner, TId> where TOwner : class where TId : struct, Enum
{
    protected bool m_isInit;

    /// <summary>Object that has the state. Valid between <see cref="Init"/> and <see cref="Destroy"/>.</summary>
    protected TOwner m_owner = null!;

    public abstract TId StateId { get; }

    public virtual void Init(TOwner? owner)
    {
        if (owner is null || m_isInit)
        {
            return;
        }

        m_owner = owner;
        OnInit();
        m_isInit = true;
    }

    public virtual void OnInit()
    {
    }

    public virtual void Destroy()
    {
        if (m_isInit)
        {
            m_owner = null!;
            OnDestroy();
            m_isInit = false;
        }
    }

    public virtual void OnDestroy()
    {
    }

    public virtual void Enter()
    {
    }

    /// <summary>Called at every fixed step while the state is active. The return value is ignored.</summary>
    public virtual bool FixedUpdate() => false;

    /// <summary>
    /// Called every frame while the state is active. Returns true to have <see cref="Exit"/> called. The state remains active.
    /// </summary>
    public virtual bool Update() => false;

    public virtual void LateUpdate()
    {
    }

    public virtual void Exit()
    {
    }

    /// <summary>True if <see cref="StateMachine{TOwner,TId}.Rollback"/> may return to this state.</summary>
    public virtual bool CanRecordLastState() => true;
}
