using FleetEngine;

namespace FleetClient;

/// <summary>Keeps what shows the paths of ships in one place.</summary>
public sealed class SPMovePathHintManager : BaseManager<SPMovePathHintManager>
{
    public void Init(Transform? parentTran)
    {
        CreateRootGO(nameof(SPMovePathHintManager), parentTran);
        m_isInit = true;
    }

    public void AddChild(Transform hint)
    {
        if (m_isInit)
        {
            hint.SetParent(m_rootTran);
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            DestroyRootGO();
            m_isInit = false;
        }
    }
}
