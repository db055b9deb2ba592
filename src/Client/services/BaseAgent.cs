using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class for the parts of a map scene, such as its camera or its galaxies. Created and updated by the map's manager.
/// </summary>
public abstract class BaseAgent
{
    protected bool m_isInit;
    protected SceneObject? m_rootGo;
    protected Transform? m_rootTran;

    public bool IsInit
    {
        get => m_isInit;
        set => m_isInit = value;
    }

    public virtual void Init()
    {
    }

    public virtual void Update()
    {
    }

    public virtual void LateUpdate()
    {
    }

    public virtual void Destroy()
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
