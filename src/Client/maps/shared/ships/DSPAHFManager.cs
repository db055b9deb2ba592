using FleetEngine;

namespace FleetClient;

/// <summary>The parent of what follows ships without turning with them.</summary>
public sealed class DSPAHFManager : BaseManager<DSPAHFManager>
{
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
