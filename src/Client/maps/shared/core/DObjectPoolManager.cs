using FleetEngine;

namespace FleetClient;

/// <summary>Readies what taps on a map take from pools. Battles use the same ones, before, after or not at all.</summary>
public sealed class DObjectPoolManager : BaseManager<DObjectPoolManager>
{
    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DObjectPoolManager), parentTran);
            RaycastHitsPool.Instance.Init();
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            DestroyRootGO();
            RaycastHitsPool.Instance.Destroy();
            m_isInit = false;
        }
    }
}
