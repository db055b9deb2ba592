using FleetEngine;

namespace FleetClient;

/// <summary>What makes an entity that never moves answer to taps.</summary>
public sealed class DCollisionComp
{
    private DCollisionMC? m_dCollisionMC;

    public DCollisionComp(int entityId, DCollisionMC dCollisionMC)
    {
        m_dCollisionMC = dCollisionMC;
        dCollisionMC.Init(0, entityId, false);
    }

    public void Destroy()
    {
        if (EngineObject.Exists(m_dCollisionMC))
        {
            m_dCollisionMC.Destroy();
        }

        m_dCollisionMC = null;
    }
}
