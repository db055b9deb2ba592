using FleetEngine;

namespace FleetClient;

/// <summary>The parent of what goes with fleets without turning with them.</summary>
public sealed class DFAHFManager : BaseManager<DFAHFManager>
{
    internal Transform? Root => m_rootTran;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DFAHFManager), parentTran);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
