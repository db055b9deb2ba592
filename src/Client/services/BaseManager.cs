using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of singleton services with Init, Update and Destroy. Application-wide managers are driven by the main
/// component, battle and map managers by their battle or map, each group in a fixed order. The instance is reused after
/// Destroy, so Init must reset all state.
/// </summary>
public abstract class BaseManager<T> : BaseSingleton<T> where T : BaseManager<T>
{
    protected bool m_isInit;
    protected SceneObject? m_rootGo;
    protected Transform? m_rootTran;

    /// <summary>Set by Init. Most managers clear it in Destroy, but not all.</summary>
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

    public void CreateRootGO(string name, Transform? parent = null)
    {
        m_rootGo = RootObject.Create(name, parent);
        m_rootTran = m_rootGo.Transform;
    }

    public void DestroyRootGO()
    {
        EngineObject.Destroy(m_rootGo);
        (m_rootGo, m_rootTran) = (null, null);
    }
}
