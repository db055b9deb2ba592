using FleetEngine;

namespace FleetClient;

/// <summary>The parent of what fleets fire on a map.</summary>
public sealed class DSkillManager : BaseManager<DSkillManager>
{
    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DSkillManager), parentTran);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
