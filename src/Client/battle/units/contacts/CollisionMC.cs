using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Component next to a collider that identifies its owner. Templates set the collision type and the part of the ship.
/// </summary>
public sealed class CollisionMC : Component, ITriggerEvents
{
    private const float RippleRange = 200f;

    private Collider? collider;
    private TriggerAction? onTriggerEnter;
    private TriggerAction? onTriggerStay;
    private TriggerAction? onTriggerExit;
    private bool isInit;

    /// <summary>Handles a contact between two colliders. Called with the components of both and the other collider.</summary>
    public delegate void TriggerAction(CollisionMC self, CollisionMC other, Collider otherCollider);

    [Authored]
    public int m_campId { get; set; }

    [Authored]
    public CollisionTypeEnum m_collisionType { get; set; }

    [Authored]
    public SpaceshipPartTypeEnum m_spaceshipPartType { get; set; }

    /// <summary>Entity id of the parent: the ship for a part or a shield.</summary>
    public int m_parentEI { get; set; }

    public int m_entityId { get; set; }

    /// <summary>True if the collider only keeps ships from flying into each other.</summary>
    public bool m_isAvoidCollider { get; private set; }

    /// <summary>Finds the component of a collider. Null for colliders that don't belong to the battle.</summary>
    public static CollisionMC? FindOn(Collider collider) => collider.Owner.GetComponentInChildren<CollisionMC>();

    /// <summary>Sets the owner. Further calls do nothing.</summary>
    public void Init(
        int parentId, int entityId, bool isTrigger, bool isAvoidCollider, TriggerAction? onTriggerEnter,
        TriggerAction? onTriggerStay, TriggerAction? onTriggerExit)
    {
        if (isInit)
        {
            return;
        }

        (m_parentEI, m_entityId, m_isAvoidCollider) = (parentId, entityId, isAvoidCollider);
        (this.onTriggerEnter, this.onTriggerStay, this.onTriggerExit) = (onTriggerEnter, onTriggerStay, onTriggerExit);
        collider = GetComponent<Collider>();
        collider?.IsTrigger = isTrigger;
        isInit = true;
    }

    public void EnableCollider(bool isEnable)
    {
        if (isInit)
        {
            collider?.Enabled = isEnable;
        }
    }

    /// <summary>Clears the owner, so that <see cref="Init"/> can set another one.</summary>
    public void Destroy()
    {
        if (isInit)
        {
            (m_parentEI, m_entityId) = (0, 0);
            (onTriggerEnter, onTriggerStay, onTriggerExit) = (null, null, null);
            isInit = false;
        }
    }

    /// <summary>Random point on the collider's surface, for ripples on a shield.</summary>
    public Vector3 GetRandomClosestPoint() =>
        collider?.ClosestPoint(RandomSource.Effects.NextPointInSphere() * RippleRange) ?? default;

    void ITriggerEvents.OnTriggerEntered(Collider other) => Invoke(onTriggerEnter, other);

    void ITriggerEvents.OnTriggerStays(Collider other) => Invoke(onTriggerStay, other);

    void ITriggerEvents.OnTriggerLeft(Collider other) => Invoke(onTriggerExit, other);

    private void Invoke(TriggerAction? action, Collider collider)
    {
        if (isInit && action is not null && EngineObject.Exists(collider)
            && (m_collisionType != CollisionTypeEnum.AvoidCollider || m_isAvoidCollider)
            && FindOn(collider) is { } other
            && (m_collisionType == CollisionTypeEnum.Aerolite || !IsOfSameShip(other)))
        {
            action(this, other, collider);
        }
    }

    private bool IsOfSameShip(CollisionMC other) =>
        other.m_parentEI == m_parentEI || other.m_parentEI == m_entityId
        || m_parentEI == other.m_entityId || m_entityId == other.m_entityId;
}
