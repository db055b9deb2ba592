using FleetEngine;

namespace FleetClient;

/// <summary>
/// Links a collider to its entity, so that taps can find it. Must be on the same scene object as the collider.
/// </summary>
public sealed class DCollisionMC : Component
{
    private bool m_isInit;
    private Collider? m_collider;

    /// <summary>Entity id of the group that the entity belongs to; 0 if it has none.</summary>
    public int m_parentEI { get; private set; }

    public int m_entityId { get; private set; }

    /// <summary>Links the collider to an entity. Ignored if it is already linked; call <see cref="Destroy"/> first.</summary>
    public void Init(int parentEntityId, int entityId, bool isTrigger)
    {
        if (!m_isInit)
        {
            (m_parentEI, m_entityId, m_isInit) = (parentEntityId, entityId, true);
            m_collider = GetComponent<Collider>();
            m_collider?.IsTrigger = isTrigger;
        }
    }

    /// <summary>Unlinks the collider from its entity. The component stays, as its scene object may be reused.</summary>
    public void Destroy() => (m_parentEI, m_entityId, m_isInit) = (0, 0, false);

    public void EnableCollider(bool isEnabled)
    {
        if (m_isInit)
        {
            m_collider?.Enabled = isEnabled;
        }
    }
}
