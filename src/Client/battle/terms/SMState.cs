namespace FleetClient;

/// <summary>One state of a <see cref="StateMachine{TOwner,TId}"/>, which the machine keeps and enters again and again.</summary>
public abstract class SMState<TOwner, TId> where TOwner : class where TId : struct, Enum
{
    protected bool m_isInit;

    /// <summary>There from <see cref="Init"/> to <see cref="Destroy"/>.</summary>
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

    /// <summary>The answer is kept for heirs; nothing asks it.</summary>
    public virtual bool FixedUpdate() => false;

    /// <summary>True has <see cref="Exit"/> called, though the state stays.</summary>
    public virtual bool Update() => false;

    public virtual void LateUpdate()
    {
    }

    public virtual void Exit()
    {
    }

    /// <summary>Whether the machine may come back here.</summary>
    public virtual bool CanRecordLastState() => true;
}
