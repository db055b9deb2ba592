/*
 * Links a collider's component to an entity id on construction and unlinks it in Destroy.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Lets taps hit an entity that never moves.</summary>
public sealed class DCollisionComp
{
    private DCollisionMC? m_dCollisionMC;

    public DCollisionComp(int entityId, DCollisionMC dCollisionMC)
    {
        m_dCollisionMC = dCollisionMC;
        // Parent 0 means no group; a component that is still linked keeps its earlier id.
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
