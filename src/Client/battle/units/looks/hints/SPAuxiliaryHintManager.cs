using FleetEngine;

namespace FleetClient;

/// <summary>Holds what is shown around ships and goes along with them.</summary>
public sealed class SPAuxiliaryHintManager : BaseManager<SPAuxiliaryHintManager>
{
    public void Init(Transform? parent)
    {
        CreateRootGO(nameof(SPAuxiliaryHintManager), parent);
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
