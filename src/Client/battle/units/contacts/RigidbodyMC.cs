/*
 * Passes the engine's collision and trigger events on to a RigidbodyComp. Init connects the two
 * and Destroy disconnects them; without a body, events are dropped. Collision events go through
 * unchanged, while trigger events are filtered first.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Component next to a ship's rigid body that forwards its collision events.</summary>
public sealed class RigidbodyMC : Component, ICollisionEvents, ITriggerEvents
{
    private RigidbodyComp? body;
    private int entityId;

    /// <summary>Sets the owner. Further calls do nothing.</summary>
    public void Init(int entityId, RigidbodyComp body)
    {
        if (this.body is null)
        {
            (this.entityId, this.body) = (entityId, body);
        }
    }

    /// <summary>
    /// Clearing the body also lets Init accept a new owner.
    /// </summary>
    public void Destroy() => (entityId, body) = (0, null);

    void ICollisionEvents.OnCollisionEntered(Collision collision) => body?.OnCollisionEnter(collision);

    void ICollisionEvents.OnCollisionStays(Collision collision) => body?.OnCollisionStay(collision);

    void ICollisionEvents.OnCollisionLeft(Collision collision) => body?.OnCollisionExit(collision);

    void ITriggerEvents.OnTriggerEntered(Collider collider)
    {
        // Skips colliders of the ship itself, whether its id appears as their parent or as their
        // own.
        if (body is not null && CollisionMC.FindOn(collider) is { } other
            && other.m_parentEI != entityId && other.m_entityId != entityId)
        {
            body.OnTriggerEnter(other);
        }
    }
}
