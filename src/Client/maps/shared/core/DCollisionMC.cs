using FleetEngine;

namespace FleetClient;

/// <summary>Tells taps whose collider they have met. It stands on the collider's own object.</summary>
public sealed class DCollisionMC : Component
{
    private bool m_isInit;
    private Collider? m_collider;

    /// <summary>The group that the entity belongs to; 0 for none.</summary>
    public int m_parentEI { get; private set; }

    public int m_entityId { get; private set; }

    /// <summary>Takes effect once, until <see cref="Destroy"/>.</summary>
    public void Init(int parentEI, int entityId, bool isTrigger)
    {
        if (!m_isInit)
        {
            (m_parentEI, m_entityId, m_isInit) = (parentEI, entityId, true);
            m_collider = GetComponent<Collider>();
            m_collider?.IsTrigger = isTrigger;
        }
    }

    /// <summary>Belongs to nobody any more. It stays on its object, which may be used again.</summary>
    public void Destroy() => (m_parentEI, m_entityId, m_isInit) = (0, 0, false);

    public void EnableCollider(bool isEnable)
    {
        if (m_isInit)
        {
            m_collider?.Enabled = isEnable;
        }
    }
}
