using FleetEngine;

namespace FleetClient;

/// <summary>The parent of gates that lead on to other galaxies. No map has any yet, but those of legions look for it.</summary>
public sealed class DungeonPassManager : BaseManager<DungeonPassManager>
{
    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DungeonPassManager), parentTran);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
