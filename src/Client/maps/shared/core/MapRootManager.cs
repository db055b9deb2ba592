using FleetEngine;

namespace FleetClient;

/// <summary>Parent of all objects of one kind on a map. Destroyed with the map.</summary>
public abstract class MapRootManager<T> : BaseManager<T> where T : MapRootManager<T>
{
    internal Transform? Root => m_rootTran;

    public virtual void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(typeof(T).Name, parentTran);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
