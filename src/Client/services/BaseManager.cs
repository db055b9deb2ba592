using FleetEngine;

namespace FleetClient;

/// <summary>
/// A service that the main component initialises, ticks and tears down in its own fixed order; nothing else calls these
/// operations. The instance outlives a return to the login, so every manager's own Init rebuilds its state from
/// nothing.
/// </summary>
public abstract class BaseManager<T> : BaseSingleton<T> where T : BaseManager<T>
{
    protected bool m_isInit;
    protected SceneObject? m_rootGo;
    protected Transform? m_rootTran;

    /// <summary>True from Init on; most managers clear it in Destroy, some never.</summary>
    public bool IsInit
    {
        get => m_isInit;
        set => m_isInit = value;
    }

    public override void Destroy()
    {
    }

    public virtual void Update()
    {
    }

    public virtual void FixedUpdate()
    {
    }

    public virtual void LateUpdate()
    {
    }

    public void CreateRootGO(string name, Transform? parentTran = null)
    {
        m_rootGo = RootObject.Create(name, parentTran);
        m_rootTran = m_rootGo.Transform;
    }

    public void DestroyRootGO()
    {
        EngineObject.Destroy(m_rootGo);
        (m_rootGo, m_rootTran) = (null, null);
    }
}
