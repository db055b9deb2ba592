using FleetEngine;

namespace FleetClient;

/// <summary>Holds what ships show on the field that stays where it is.</summary>
public sealed class SPAuxiliaryHintNFManager : BaseManager<SPAuxiliaryHintNFManager>
{
    public void Init(Transform? parent)
    {
        CreateRootGO(nameof(SPAuxiliaryHintNFManager), parent);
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
