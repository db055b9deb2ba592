using FleetEngine;

namespace FleetClient;

/// <summary>
/// A service with a beginning, turns and an end. The main component gives these to what lasts as long as a session, the
/// managers of battles and maps to what lasts as long as those, each in a fixed order. The instance outlives them all, so
/// every manager's own Init rebuilds its state from nothing.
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
