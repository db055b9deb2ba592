using FleetEngine;

namespace FleetClient;

/// <summary>Parent object for indicators of ships. Destroys them at the end of the battle.</summary>
public abstract class HintRootManager<T> : BaseManager<T> where T : HintRootManager<T>, new()
{
    public void Init(Transform? parent)
    {
        CreateRootGO(typeof(T).Name, parent);
        m_isInit = true;
    }

    public void AddChild(Transform? child)
    {
        if (m_isInit)
        {
            child?.SetParentAndReset(m_rootTran);
        }
    }

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
