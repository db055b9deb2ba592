using FleetEngine;

namespace FleetClient;

/// <summary>Initialises the raycast pool that taps on maps use. Battles use the same pool, independently of maps.</summary>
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
