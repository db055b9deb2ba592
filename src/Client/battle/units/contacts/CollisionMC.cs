using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Stands beside a collider of the battle and says whose it is. Templates say what kind it is and which part of a ship.
/// </summary>
public sealed class CollisionMC : Component, ITriggerEvents
{
    private const float RippleRange = 200f;

    private Collider? m_collider;
    private TriggerAction? m_otEnterAction;
    private TriggerAction? m_otStayAction;
    private TriggerAction? m_otExitAction;
    private bool m_isInit;

    /// <summary>Told who touches whom, with the other's collider.</summary>
    public delegate void TriggerAction(CollisionMC own, CollisionMC other, Collider otherCollider);

    [Authored]
    public int m_campId { get; set; }

    [Authored]
    public CollisionTypeEnum m_collisionType { get; set; }

    [Authored]
    public SpaceshipPartTypeEnum m_spaceshipPartType { get; set; }

    /// <summary>The entity that it belongs to: the ship for a part or a shield.</summary>
    public int m_parentEI { get; set; }

    public int m_entityId { get; set; }

    /// <summary>It only keeps ships from flying into each other.</summary>
    public bool m_isAvoidCollider { get; private set; }

    /// <summary>Says whose it is, once.</summary>
    public void Init(
        int parentEI, int entityId, bool isTrigger, bool isAvoidCollider, TriggerAction? otEnterAction,
        TriggerAction? otStayAction, TriggerAction? otExitAction)
    {
        if (m_isInit)
        {
            return;
        }

        (m_parentEI, m_entityId, m_isAvoidCollider) = (parentEI, entityId, isAvoidCollider);
        (m_otEnterAction, m_otStayAction, m_otExitAction) = (otEnterAction, otStayAction, otExitAction);
        m_collider = GetComponent<Collider>();
        m_collider?.IsTrigger = isTrigger;
        m_isInit = true;
    }

    public void EnableCollider(bool isEnable)
    {
        if (m_isInit)
        {
            m_collider?.Enabled = isEnable;
        }
    }

    /// <summary>Belongs to nobody from now on.</summary>
    public void Destroy()
    {
        if (m_isInit)
        {
            (m_parentEI, m_entityId) = (0, 0);
            (m_otEnterAction, m_otStayAction, m_otExitAction) = (null, null, null);
            m_isInit = false;
        }
    }

    /// <summary>Any point of its surface, for a ripple on a shield.</summary>
    public Vector3 GetRandomClosestPoint() =>
        m_collider?.ClosestPoint(RandomSource.Shared.InsideBall() * RippleRange) ?? default;

    void ITriggerEvents.OnTriggerEntered(Collider other) => Tell(m_otEnterAction, other);

    void ITriggerEvents.OnTriggerStays(Collider other) => Tell(m_otStayAction, other);

    void ITriggerEvents.OnTriggerLeft(Collider other) => Tell(m_otExitAction, other);

    private void Tell(TriggerAction? action, Collider collider)
    {
        if (m_isInit && action is not null && EngineObject.Exists(collider)
            && (m_collisionType != CollisionTypeEnum.AvoidCollider || m_isAvoidCollider)
            && collider.Owner.GetComponentInChildren<CollisionMC>() is { } other
            && (m_collisionType == CollisionTypeEnum.Aerolite || !IsOfSameShip(other)))
        {
            action(this, other, collider);
        }
    }

    private bool IsOfSameShip(CollisionMC other) =>
        other.m_parentEI == m_parentEI || other.m_parentEI == m_entityId
        || m_parentEI == other.m_entityId || m_entityId == other.m_entityId;
}
