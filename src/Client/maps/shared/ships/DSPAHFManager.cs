using FleetEngine;

namespace FleetClient;

/// <summary>The parent of what is left of ships that break up.</summary>
public sealed class DSPAHFManager : BaseManager<DSPAHFManager>
{
    internal Transform? Root => m_rootTran;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DSPAHFManager), parentTran);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
